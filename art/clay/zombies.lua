-- What zombies have in common.
boneWhite, mouthDark = "#f5ead0", "#3a1426"
-- For those who come by the hundred; with any less, mouths would go.
crowdTriangles = { 7000, 1900, 430 }

-- Two different eyes, always a bit wrong.
function zombieEyes(x, y, z, radius, options)
    options = options or {}
    clay("#fffbd8", { cell = radius * .25, gloss = .7, soft = true, dents = 0, glow = .15 })
        ball("head", x, y, z, radius, radius * 1.05, radius * .7)
        ball("head", -x, y - .02, z + .005, radius * .72, radius * .78, radius * .6)
    clay(options.pupil or "#c81414", { cell = radius * .16, gloss = .9, soft = true, dents = 0, glow = options.glow or .4 })
        ball("head", x * .93, y - .01, z + radius * .62, radius * .36, radius * .42, radius * .2)
        ball("head", -x * .93, y - .03, z + radius * .53, radius * .3, radius * .34, radius * .18)
end

-- A skull with a hanging jaw, pressed into the clay that was taken last.
function zombieHead()
    tube("head", { 0, -.06, 0, .10,  0, .06, .04, .10 })
    ball("head", 0, .32, .04, .295, .27, .28)
    ball("head", 0, .10, .13, .225, .12, .20)
    ball("head", .29, .27, .02, .045, .09, .06, { both = true })
    ball("head", 0, .25, .31, .045, .035, .04)
    ball("head", 0, .135, .33, .155, .062, .10, { cut = true, melt = .02 })
end

-- What is in that jaw, and the eyes above it.
function zombieFace()
    clay(mouthDark, { soft = true })
        ball("head", 0, .14, .17, .17, .075, .12)
    clay(boneWhite, { cell = .014, near = true })
        for i = -1, 1 do brick("head", i * .075, .175, .30, .028, .032, .018, { round = .012 }) end
        brick("head", -.09, .085, .315, .024, .036, .016, { round = .01 })
        brick("head", .05, .08, .325, .024, .034, .016, { round = .01 })
    zombieEyes(.115, .33, .27, .085)
end

-- Bare forearms with three long fingers.
function zombieHands(thick)
    thick = thick or 1
    limb("forearm", .072 * thick, .065 * thick)
    ball("hand", 0, 0, 0, .10 * thick, .105 * thick, .095 * thick)
    for i = -1, 1 do
        tube("hand", { .05, -.05, .05 * i, .038 * thick,  .12, -.14, .06 * i, .02 * thick })
    end
end

function bareFeet()
    tube("shin", { 0, -.08, 0, .085,  .01, -.18, 0, .08 })
    ball("foot", 0, -.03, .08, .10, .075, .17)
end

-- A lanky walker in a torn shirt; what is on top of the head is left to its recipe.
-- Colours: skin, shirt, trousers.
function walker(colours)
    figure(biped { leg = .56, torso = .46, hip = .13, shoulder = .24, arm = .66 }, { triangles = crowdTriangles })
    clay(colours.skin)
        bareFeet()
        zombieHands()
        zombieHead()
    clay(colours.shirt)
        ball("chest", 0, .10, 0, .255, .25, .20)
        ball("hips", 0, .12, .02, .225, .13, .19)
        limb("arm", .095, .085)
        tube("hips", { .12, .05, .13, .05,  .15, -.04, .15, .015 })
        tube("hips", { -.08, .05, .16, .05,  -.10, -.07, .17, .015 })
        tube("hips", { 0, .05, -.15, .06,  .03, -.06, -.16, .015 })
        ball("chest", -.12, .04, .17, .07, .09, .08, { cut = true, melt = .01 })
    clay(boneWhite, { cell = .016, near = true })                          -- ribs
        tube("chest", { -.20, .075, .12, .02,  -.12, .07, .175, .022,  -.04, .075, .18, .02 })
        tube("chest", { -.19, .015, .12, .02,  -.12, .01, .17, .022,  -.05, .015, .175, .02 })
    clay(colours.trousers)
        ball("hips", 0, -.01, 0, .19, .13, .16)
        limb("thigh", .115, .105)
        tube("shinR", { 0, 0, 0, .105,  0, -.10, 0, .11 })
        tube("shinL", { 0, 0, 0, .105,  0, -.03, 0, .11 })
    zombieFace()
end
