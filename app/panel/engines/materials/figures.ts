/*
 * Draws letter figures in front of moving backgrounds, one moment for each call. The letters are
 * read into dot pictures once, when the module loads, except for the pumpkin, whose light changes
 * with every frame. Whatever is drawn later covers what is there, so backgrounds and loose dots
 * come before the figure; water and steam come after it and return undefined where it must stay
 * visible. A motif keeps nothing between calls. Movements run a whole number of times in a round,
 * so that the last frame leads back into the first.
 */
import { BLACK, mixColors } from '../../../base/color';
import { type Art, art } from './art';
import { cloud, part, scattered, swing, TURN } from './brushes';
import type { Motif } from './motifs';

/**
 * `eyes` stands for two rows of eleven letters with a line break between them. Another number of
 * rows would change the height of the figure and with it the scale and the middle.
 */
const catWith = (eyes: string) =>
  art(`
o.........o
oo.......oo
omo.....omo
ooooooooooo
${eyes}
ooooooooooo
wwooomoooww
oowokkkowoo
.oooooooooo
..ooooooo..`);

const cat = catWith('okgoooookgo\nokgoooookgo');
const sleepyCat = catWith('ooooooooooo\nokkoooookko');

/** Blinks twice. */
export const purringCat: Motif = (sheet, round) => {
  // Both bounds are excluded: of 20 frames, only number 11 (0.55) and number 15 (0.75) have closed
  // eyes.
  const isBlinking = (round > 0.5 && round < 0.6) || (round > 0.7 && round < 0.8);
  // Rounding leaves only two positions, so the cat sits one dot lower during the middle half of
  // the round.
  sheet.stand(isBlinking ? sleepyCat : cat, { down: Math.round(swing(round)) });
};

const ghostOn = (hem: string) =>
  art(`
...wwwww...
..wwwwwww..
.wwwwwwwww.
.wkkwwwkkw.
.wkcwwwkcw.
.wwwwwwwww.
.wwwwkwwww.
wwwwkkkwwww
wwwwwkwwwww
wwwwwwwwwww
${hem}`);

/**
 * Only the hem differs, so switching between the two makes it flutter while the body stays.
 */
const ghosts = [ghostOn('w.ww.w.ww.w'), ghostOn('.ww.www.ww.')];

/** One after the other, each for the same time. */
const turn = (figures: readonly Art[], round: number) =>
  figures[Math.floor(part(round) * figures.length)] as Art;

export const ghost: Motif = (sheet, round) => {
  // The clouds move by 4 in a round and also repeat after 4, so there is no jump at the end. The
  // two numbers have to change together.
  sheet.paint((x, y) => mixColors(BLACK, 0xff32006e, 0.8 * cloud(2 * x + 9, 2 * y + 4 * round, 4)));
  // With 16 frames, each hem stays for two of them: frames 0 and 1 show the first, 2 and 3 the
  // second.
  sheet.stand(turn(ghosts, 4 * round), { down: Math.round(Math.sin(TURN * round)) });
};

const rocketWith = (fire: string) =>
  art(`
....r....
...rrr...
...www...
..wwwww..
..wbcbw..
..wbbbw..
..wwwww..
.rwwwwwr.
rrwwwwwrr
r..sss..r
${fire}`);

const rocketsOn = [rocketWith('..oyyyo..\n...oyo...'), rocketWith('...oyo...\n....o....')];

export const rocket: Motif = (sheet, round) => {
  // The fixed seed gives the same stars in every frame; only `round` moves them. A square panel
  // gets 14, one of 32 by 8 gets 56, because `right` is 4 there.
  for (const [across, start, hurry] of scattered(Math.round(14 * sheet.right * sheet.bottom), 2)) {
    const color = hurry > 0.5 ? 0xffffffff : 0xff5078c8;
    // Bright stars fall twice in a round and dim ones once. A factor between whole numbers would
    // make them leap when the round begins anew.
    sheet.dot(across, part(start + round * (hurry > 0.5 ? 2 : 1)), color);
  }
  sheet.stand(turn(rocketsOn, 6 * round), { right: Math.round(0.8 * Math.sin(TURN * round)) });
};

const fishes = [
  art(`
.....yyy....
o...oowoo...
oo.oowoooo..
.oooowookoo.
.oooowooooo.
oo.oowoooo..
o...oowoo...
.....yyy....`),
  art(`
.....yyy....
....oowoo...
oo.oowoooo..
ooooowookoo.
ooooowooooo.
oo.oowoooo..
....oowoo...
.....yyy....`),
];

export const fish: Motif = (sheet, round) => {
  const { bottom } = sheet;
  sheet.paint((x, y) => {
    // Clouds give up to 0.5 and the height up to 0.4 at the surface, so the water is brightest at
    // the top and the share stays below 1.
    const light =
      0.5 * cloud(2.5 * x + 5, 1.5 * y + 4 * round, 4) + 0.4 * (1 - (y + bottom) / (2 * bottom));
    return mixColors(0xff00143c, 0xff0078b4, light);
  });
  for (const [across, start] of scattered(Math.round(7 * sheet.right * sheet.bottom), 41)) {
    // Taking it from 1 makes the bubbles rise. At exactly 1 a bubble lies below the last row, and
    // `dot` draws nothing.
    sheet.dot(across, 1 - part(start + round), 0xffa0f0ff);
  }
  // Sine to the side and cosine downwards lead the fish around a small circle, at most one dot
  // from the middle.
  sheet.stand(turn(fishes, 4 * round), {
    right: Math.round(1.2 * Math.sin(TURN * round)),
    down: Math.round(Math.cos(TURN * round)),
  });
};

const duckling = art(`
.....yyy...
....yykyy..
....yyyyooo
....yyyyoo.
y...yyyy...
yyyyyyyyy..
yyyooooyyy.
.yyyooyyyy.
..yyyyyyy..`);

export const duck: Motif = (sheet, round) => {
  sheet.stand(duckling, { down: Math.round(swing(2 * round)) - 1 });
  // The water has to come after the duck, since it hides the lower part of it.
  sheet.paintEach((x, y) => {
    const level = 0.5 + 0.1 * Math.sin(TURN * (x + round));
    // y grows downwards, so a smaller y is above the water. The first 0.14 below the level becomes
    // the bright crest.
    if (y < level) return undefined;
    return y - level < 0.14 ? 0xff78e6ff : 0xff0050dc;
  });
};

const wings = [
  art(`
.mm.s.s.mm.
mmmm.s.mmmm
mypmmsmmpym
mmpmmsmmpmm
.mmmmsmmmm.
..ppmsmpp..
.pyppsppyp.
.pppp.pppp.
..pp...pp..`),
  art(`
....s.s....
..mm.s.mm..
..ymmsmmy..
..pmmsmmp..
...mmsmm...
...pmsmp...
..yppsppy..
..ppp.ppp..
...p...p...`),
];

export const butterfly: Motif = (sheet, round) => {
  sheet.stand(turn(wings, 4 * round), { down: Math.round(Math.sin(2 * TURN * round)) });
};

const faceWith = (eyes: string) =>
  art(`
...yyyyy...
..yyyyyyy..
.yyyyyyyyy.
${eyes}
yyyyyyyyyyy
yykyyyyykyy
yykkkkkkkyy
.yykrrrkyy.
..yykkkyy..
...yyyyy...`);

const openEyes = faceWith('yyykyyykyyy\nyyykyyykyyy');
const wink = faceWith('yyykyyyyyyy\nyyykyykkkyy');

/**
 * Of 12 frames, numbers 7 to 9 wink.
 */
export const smiley: Motif = (sheet, round) =>
  sheet.stand(round > 0.55 && round < 0.8 ? wink : openEyes);

/**
 * The given colors go before the common ones, so `o` and `n` are darker here than in other
 * figures, and `l` exists only here.
 */
const lantern = (light: number) =>
  art(
    `
.....ee....
.....e.....
..oonooonoo
.ooonooonoo
ooolooolooo
oolllollloo
ooooooooooo
olooooooolo
oolllllllo.
.ooololoo..
..ooooooo..`,
    { l: light, o: 0xffeb5a00, n: 0xffb43c00 },
  );

export const pumpkin: Motif = (sheet, round) => {
  // Only the second coordinate moves, through 8 rows of clouds that repeat after 8: an uneven
  // flicker that still closes.
  const flicker = cloud(3, 8 * round, 8);
  sheet.stand(lantern(mixColors(0xffffb400, 0xfffffac8, flicker)));
};

/** The lights of the tree take turns. */
const treeWith = (lights: readonly [number, number, number]) =>
  art(
    `
.....y.....
....yyy....
....eee....
...e1ee....
..eeee2ee..
...eeeee...
..3eeee1e..
.eee2eeeee.
..eeeee3e..
.e1eeeeee2.
eeee3ee1eee
....nnn....`,
    { 1: lights[0], 2: lights[1], 3: lights[2] },
  );

/**
 * The same three colors, each time moved on by one place, so that every light shows all of them in
 * turn.
 */
const trees = [
  treeWith([0xffff1e1e, 0xffffd200, 0xff1e64ff]),
  treeWith([0xff1e64ff, 0xffff1e1e, 0xffffd200]),
  treeWith([0xffffd200, 0xff1e64ff, 0xffff1e1e]),
];

export const tree: Motif = (sheet, round) => {
  for (const [across, start] of scattered(Math.round(12 * sheet.right * sheet.bottom), 8)) {
    sheet.dot(across, part(start + round), 0xff6e8cb4);
  }
  sheet.stand(turn(trees, 2 * round));
};

const monsterWith = (eye: string, legs: string) =>
  art(`
..g.....g..
...g...g...
..ggggggg..
.ggwwwwwgg.
ggw${eye}wgg
ggw${eye}wgg
.ggwwwwwgg.
..ggggggg..
${legs}`);

/**
 * The middle position is there twice, so that the pupil wanders back instead of leaping from right
 * to left. With 8 frames, each picture stays for two.
 */
const monsters = [
  monsterWith('bkwww', '.g.g.g.g.g.\ng..g...g..g'),
  monsterWith('wbkww', '..gg...gg..\n.g..g.g..g.'),
  monsterWith('wwwbk', '.g.g.g.g.g.\ng..g...g..g'),
  monsterWith('wbkww', '..gg...gg..\n.g..g.g..g.'),
];

export const monster: Motif = (sheet, round) => sheet.stand(turn(monsters, round));

const penguins = [
  art(`
...bbbb...
..bbbbbb..
..bwbbwb..
..wkwwkw..
..wwoowwb.
.bbwoowbbb
bbwwwwwwbb
b.wwwwww..
..wwwwww..
..bwwwwb..
.ooo...oo.`),
  art(`
...bbbb...
..bbbbbb..
..bwbbwb..
..wkwwkw..
.bwwooww..
bbbwoowbb.
bbwwwwwwbb
..wwwwww.b
..wwwwww..
..bwwwwb..
.oo...ooo.`),
];

export const penguin: Motif = (sheet, round) => {
  // The number of the picture also decides the shift, so that the penguin sways in time with its
  // steps: two frames on one side, two on the other.
  const step = Math.floor(2 * part(2 * round));
  sheet.stand(penguins[step] as Art, { right: step === 0 ? 0 : 1 });
};

/**
 * The empty rows below count for the height. They keep the saucer in the upper part and leave room
 * for its beam.
 */
const saucerWith = (lights: string) =>
  art(`
....ccccc....
...cwwcccc...
..cwcccccccc.
.sssssssssss.
${lights}
.sssssssssss.
.............
.............
.............
.............
.............`);

const saucers = [
  saucerWith('syssrssyssrss'),
  saucerWith('ssyssrssyssrs'),
  saucerWith('sssyssrssyssr'),
];

export const saucer: Motif = (sheet, round) => {
  sheet.paintEach((x, y) => {
    const depth = y + 0.1;
    // The beam begins just above the middle and widens downwards: half its width is 0.2 at depth 0
    // and 0.7 at depth 1. Everything beside it turns black, so the saucer must be drawn
    // afterwards.
    if (depth < 0 || Math.abs(x) > 0.2 + 0.5 * depth) return BLACK;
    // Subtracting the round moves the rings down, two of them in each round.
    const ring = 0.5 + 0.5 * Math.sin(TURN * (2 * depth - 2 * round));
    return mixColors(0xff143c00, 0xffb4ff28, 0.25 + 0.6 * ring);
  });
  sheet.stand(turn(saucers, 3 * round));
};

const toadstoolWith = (eyes: string) =>
  art(`
...rrrrr...
..rwwrrrr..
.rrwwrrwwr.
rrrrrrrwwrr
rwwrrrrrrrr
rwwrrwwrrwr
.rrrrwwrrr.
..fffffff..
${eyes}
..ffkkkff..
...fffff...`);

const toadstools = [toadstoolWith('..fkfffkf..'), toadstoolWith('..fffffff..')];

export const mushroom: Motif = (sheet, round) => {
  const isBlinking = round > 0.8 && round < 0.9;
  // Without its sign, the sine makes two jumps in a round. The figure then stands between 1 dot
  // below the middle and 1 above.
  const jump = Math.abs(Math.sin(TURN * round));
  sheet.stand(toadstools[isBlinking ? 1 : 0] as Art, { down: 1 - Math.round(2 * jump) });
};

const mug = art(`
............
............
............
............
............
wwwwwwwww...
wnnnnnnnwww.
wwwwwwwww.w.
wwrwrwwww.w.
wwrrrwwwwww.
wwwrwwwww...
.wwwwwww....`);

export const coffee: Motif = (sheet, round) => {
  sheet.stand(mug);
  sheet.paintEach((x, y) => {
    // Nothing is painted from here down, which keeps the mug.
    if (y > -0.16) return undefined;
    const bend = 0.12 * Math.sin(5 * y + TURN * round);
    const steam = [-0.42, -0.12, 0.18].some((place) => Math.abs(x - place - bend) < 0.08);
    // Steam gets thinner as it rises: a share of 0.84 just above the mug, 0 at y = -1.
    return steam ? mixColors(BLACK, 0xffb4c8dc, 1 + y) : undefined;
  });
};

const envelope = art(`
...rryrr...
..rryyyrr..
.rrryyyrrr.
.rrryyyrrr.
.rrryyyrrr.
..rryyyrr..
...ryyyr...
....s.s....
....s.s....
....nnn....
....nnn....`);

export const balloon: Motif = (sheet, round) => {
  sheet.paint((x, y) => {
    // Only the densest parts of the clouds count, which gives them hard edges instead of a haze.
    const isCloud = cloud(1.3 * x + 12, 2.4 * y + 4 * round, 4) > 0.66;
    return isCloud ? 0xffc8e6ff : 0xff0050c8;
  });
  sheet.stand(envelope, {
    right: Math.round(Math.sin(TURN * round)),
    down: Math.round(0.6 * Math.cos(TURN * round)),
  });
};
