// Signs as distances from their borders: x for the whole shape with its holes filled, y for its bright parts.
// Their place runs from -1 to 1.
float Stroke(vec2 at, vec2 from, vec2 to) {
    vec2 way = to - from;
    return distance(at, from + way * clamp(dot(at - from, way) / dot(way, way), 0.0, 1.0));
}

float Chevron(vec2 at) {
    return Stroke(vec2(at.x, abs(at.y)), vec2(0.42, 0.0), vec2(-0.26, 0.62)) - 0.27;
}

float Star(vec2 at) {
    // one half of one tip, the others folded onto it
    float angle = abs(mod(atan(at.x, at.y) + 0.62832, 1.25664) - 0.62832);
    vec2 folded = length(at) * vec2(sin(angle), cos(angle));
    return dot(folded - vec2(0.0, 0.92), vec2(0.874, 0.486));
}

float Tick(vec2 at) {
    return min(Stroke(at, vec2(-0.62, 0.02), vec2(-0.2, -0.46)), Stroke(at, vec2(-0.2, -0.46), vec2(0.62, 0.5))) - 0.25;
}

vec2 Padlock(vec2 at) {
    float body = RoundBox(at + vec2(0.0, 0.38), vec2(0.74, 0.56), 0.2);
    float shackle = abs(RoundBox(at - vec2(0.0, 0.22), vec2(0.42, 0.6), 0.42)) - 0.14;
    float hole = Stroke(at, vec2(0.0, -0.28), vec2(0.0, -0.5)) - 0.12;
    return vec2(min(body, shackle), min(max(body, -hole), max(shackle, 0.13 - body)));
}

float Triangle(vec2 at) {
    return max(-at.x - 0.3, 0.5 * at.x + 0.866 * abs(at.y) - 0.26);
}

vec2 Film(vec2 at) {
    float frame = RoundBox(at, vec2(0.98, 0.72), 0.26);
    return vec2(frame, max(frame, -Triangle(at)));
}

vec2 Gear(vec2 at) {
    // all teeth folded onto the one to the right
    float away = length(at), turn = mod(atan(at.y, at.x) + 0.3927, 0.7854) - 0.3927;
    vec2 folded = away * vec2(cos(turn), sin(turn));
    float whole = min(away - 0.7, RoundBox(folded - vec2(0.7, 0.0), vec2(0.26, 0.16), 0.06));
    return vec2(whole, max(whole, 0.3 - away));
}

vec2 SignAt(vec2 at, int sign) {
    if (sign == 0) return vec2(Chevron(at));
    if (sign == 1) return vec2(Star(at));
    if (sign == 2) return vec2(Tick(at));
    if (sign == 3) return Padlock(at);
    if (sign == 4) return Film(at);
    if (sign == 5) return Gear(at);
    return vec2(RoundBox(vec2(abs(at.x) - 0.42, at.y), vec2(0.26, 0.86), 0.14));
}
