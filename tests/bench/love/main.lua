-- The scene of moving_bench.cpp, for LÖVE.
local width, height, budget = 20, 30, 1000 / 30
local picture, figures = nil, {}

local Figure = {}
Figure.__index = Figure

function Figure.new()
    local random = love.math.random
    return setmetatable({x = random() * 600, y = random() * 440, hspeed = random() * 8 - 4, vspeed = random() * 8 - 4}, Figure)
end

function Figure:step()
    if self.x < 0 then self.hspeed = math.abs(self.hspeed) elseif self.x > 640 - width then self.hspeed = -math.abs(self.hspeed) end
    if self.y < 0 then self.vspeed = math.abs(self.vspeed) elseif self.y > 480 - height then self.vspeed = -math.abs(self.vspeed) end
    self.x, self.y = self.x + self.hspeed, self.y + self.vspeed
end

function Figure:draw() love.graphics.draw(picture, self.x, self.y) end

local function frame(screen)
    for _, figure in ipairs(figures) do figure:step() end
    love.graphics.setCanvas(screen)
    love.graphics.clear(0, 0, 0)
    for _, figure in ipairs(figures) do figure:draw() end
    love.graphics.setCanvas()
    screen:newImageData(1, 1, 0, 0, 1, 1) -- waits until the frame is finished
end

function love.load()
    local pixels = love.image.newImageData(width, height)
    pixels:mapPixel(function(x, y)
        local grey = (y * width + x) * 37 % 251 / 255
        local dx, dy = (x + 0.5) / width - 0.5, (y + 0.5) / height - 0.5
        return grey, grey, grey, dx * dx + dy * dy < 0.25 and 1 or 0
    end)
    love.graphics.setDefaultFilter("nearest")
    picture = love.graphics.newImage(pixels)
    local screen, fitting = love.graphics.newCanvas(640, 480), 1000
    for _ = 1, 8 do
        while #figures < fitting do figures[#figures + 1] = Figure.new() end
        while #figures > fitting do figures[#figures] = nil end
        local times = {}
        for i = 1, 15 do
            local began = love.timer.getTime()
            frame(screen)
            times[i] = (love.timer.getTime() - began) * 1000
        end
        table.sort(times)
        fitting = math.floor(#figures * budget / times[8])
    end
    print(("    %-48s%9d"):format("the same in LÖVE", fitting))
    love.event.quit()
end
