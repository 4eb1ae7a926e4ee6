import type { Tone } from './bits'
import type { Descriptions } from './families'

/**
 * Effects of the hero lines: a blow (Hit), a shot on its way to the target (Bullet), and the effect of a skill on its
 * target (Buffskill). The game places some of them at the feet of a hero; those that belong to his middle are lifted
 * there.
 */
export const HERO_EFFECTS: Record<string, Descriptions> = {
  // dawn dew
  gltx: {
    Hit_glpg: ['burst', 'light', { bit: 'diamond' }],
    Bullet_glpg: ['orb', 'light', { bit: 'spark' }],
    Buffskill_gljn: ['rise', 'heal', { bit: 'drop' }],
    Buffskill_gljn1: ['pillar', 'heal', { bit: 'plus' }],
  },
  // stone wall
  ddswtx: {
    Hit_ddswjn: ['quake', 'stone'],
    Buffskill_ddswjn: ['quake', 'stone', { size: 1.7, count: 9, ms: 700 }],
    Buffskill_ddswjn1: ['dome', 'stone', { bit: 'rock' }],
  },
  // tide singer
  szystx: {
    Hit_szyspg: ['burst', 'water', { bit: 'drop', count: 5, size: 1.4 }],
    Hit_szysjn: ['burst', 'water', { bit: 'drop', count: 9, size: 1.9, ms: 500 }],
    Bullet_szyspg: ['orb', 'water'],
    Bullet_szysjn: ['missile', 'water', { thing: 'wave' }],
    Buffskill_szysjn: ['quake', 'water', { bit: 'drop', size: 1.1, ms: 900 }],
  },
  // dusk
  aycktx: {
    Hit_ayckpg: ['slash', 'shadow', { up: 80, count: 2 }],
    Buffskill_ayckpg: ['cloud', 'shadow', { size: 1.1, up: 60 }],
  },
  // firefly
  altx: {
    Hit_alpg: ['burst', 'arcane', { bit: 'dot' }],
    Hit_aljn: ['gather', 'poison', { bit: 'dot', count: 10 }],
    Bullet_alpg: ['orb', 'arcane'],
    Buffskill_aljn: ['orbit', 'poison', { bit: 'dot', count: 6, ms: 1200 }],
  },
  // furnace
  hystx: {
    Hit_hyspg: ['slash', 'fire', { bit: 'flame' }],
    Hit_hysjn: ['burst', 'fire', { bit: 'flame', count: 8, size: 1.9, ms: 500 }],
    Buffskill_hysjn: ['quake', 'fire', { bit: 'flame', size: 1.4, count: 9, ms: 800 }],
    Buffskill_hysjn1: ['rise', 'fire', { bit: 'flame', count: 9 }],
  },
  // vine
  mjltx: {
    Buffskill_mjljn: ['rise', 'leaf', { bit: 'leaf', count: 9 }],
  },
  // thunder bow
  lyzztx: {
    Bullet_lyzzpg: ['missile', 'storm'],
    Hit_lyzzpg: ['burst', 'storm', { bit: 'spark', up: 80 }],
    Hit_lyzzjn: ['burst', 'storm', { up: 80, count: 9, size: 1.9 }],
    Buffskill_lyzzjn: ['strike', 'storm', { thing: 'bolt', size: 1.5 }],
    Buffskill_lyzzjn1: ['quake', 'storm', { bit: 'spark', size: 1.6, ms: 700 }],
  },
  // molten heart
  rysstx: {
    Hit_rysspg: ['burst', 'fire', { bit: 'dot' }],
    Hit_ryssjn: ['burst', 'fire', { bit: 'rock', count: 6, size: 1.9, ms: 500 }],
    Bullet_rysspg: ['orb', 'fire', { bit: 'flame' }],
    Buffskill_ryssjn: ['quake', 'fire', { bit: 'flame', count: 10, size: 1.6, ms: 900 }],
  },
  // candle
  gmsztx: {
    Bullet_gmszpg: ['orb', 'light', { bit: 'flame' }],
    Hit_gmszjn: ['burst', 'light', { bit: 'spark', count: 8, size: 1.9, ms: 500 }],
    Bullet_gmszjn: ['orb', 'light', { bit: 'flame', size: 1.3 }],
  },
  // forest bow
  clyxtx: {
    Hit_clyxjn: ['burst', 'leaf', { bit: 'leaf', count: 8, size: 1.9 }],
    Bullet_clyxpg: ['missile', 'leaf'],
    Bullet_clyxjn: ['missile', 'leaf', { size: 1.5 }],
    Buffskill_clyxjn: ['gather', 'leaf', { bit: 'leaf' }],
  },
  // fire mage
  lymdstx: {
    Hit_lymdspg: ['burst', 'fire', { bit: 'flame', count: 5, size: 1.4 }],
    Hit_lymdsjn: ['burst', 'fire', { bit: 'flame', count: 10, size: 2.2, ms: 550 }],
    Bullet_lymdspg: ['orb', 'fire', { bit: 'flame' }],
    Bullet_lymdsjn: ['orb', 'fire', { bit: 'flame', size: 1.8, count: 5 }],
  },
  // frost
  hbmdstx: {
    Hit_hbmdspg: ['burst', 'ice', { bit: 'shard', count: 5 }],
    Hit_hbmdsjn: ['burst', 'ice', { bit: 'shard', count: 9, size: 1.9, ms: 500 }],
    Bullet_hbmdspg: ['orb', 'ice', { bit: 'flake' }],
    Buffskill_hbmdsjn: ['fall', 'ice', { bit: 'flake', count: 11, size: 1.5 }],
    Buffskill_hbmdsjn1: ['quake', 'ice', { bit: 'shard', count: 9, size: 1.6, ms: 900 }],
  },
  // ship's doctor
  jsztx: {
    Hit_jszpg: ['burst', 'water', { bit: 'drop', count: 5 }],
    Bullet_jszpg: ['orb', 'water', { bit: 'drop' }],
    Buffskill_jszjn: ['rise', 'heal', { bit: 'plus' }],
    Buffskill_jszjn1: ['dome', 'water', { bit: 'drop' }],
  },
  // windmill
  bfwstx: {
    Buffskill_bfwsjn: ['orbit', 'wind', { bit: 'streak', count: 7 }],
  },
  // first thunder
  lmrtx: {
    Hit_lmrjn: ['quake', 'storm', { bit: 'spark', count: 8, size: 1.4 }],
    Bullet_lmrpg: ['missile', 'storm'],
    Bullet_lmrjn: ['missile', 'storm', { size: 1.5 }],
  },
  // iron umbrella
  hwqstx: {
    Hit_hwqsjn: ['quake', 'steel', { bit: 'diamond' }],
    Buffskill_hwqsjn: ['strike', 'rose', { thing: 'umbrella', size: 1.5, bit: 'rock' }],
    Buffskill_hwqsjn1: ['sign', 'blood', { bit: 'down' }],
  },
  // longest night
  dfstx: {
    Hit_dfsjn: ['slash', 'ice', { bit: 'flake' }],
    Bullet_dfsjn: ['missile', 'ice', { thing: 'dagger' }],
    Buffskill_dfsjn1: ['sign', 'shadow', { bit: 'moon', up: 150 }],
  },
  // rhino
  hdqstx: {
    Hit_hdqsjn: ['burst', 'stone', { bit: 'rock', size: 1.9 }],
    Buffskill_hdqsjn: ['cloud', 'stone', { up: 0 }],
  },
  // thunder bones
  fbsmtx: {
    Hit_fbsmpg: ['burst', 'storm', { bit: 'spark' }],
    Hit_fbsmjn: ['burst', 'storm', { count: 9, size: 2.1, ms: 500 }],
    Bullet_fbsmpg: ['orb', 'storm', { bit: 'spark' }],
  },
  // feather tracker
  zlztx: {
    Hit_zlzjn: ['slash', 'blood', { count: 2, bit: 'drop' }],
    Bullet_zlzpg: ['missile', 'wind'],
    Bullet_zlzjn: ['missile', 'blood', { thing: 'hook', size: 1.2 }],
    Buffskill_zlzjn: ['burst', 'blood', { bit: 'drop', count: 5, size: 1.3, ms: 700 }],
  },
  // thorn claws
  mzcktx: {
    Hit_mzckjn: ['claws', 'leaf'],
  },
  // night fang
  lqbtx: {
    Hit_lqbjn: ['claws', 'blood', { size: 1.9 }],
  },
  // red moss
  xjztx: {
    Hit_xjzpg: ['burst', 'blood', { bit: 'dot' }],
    Hit_xjzjn: ['cloud', 'blood', { size: 0.8, ms: 600, up: 60 }],
    Bullet_xjzpg: ['orb', 'blood'],
    Buffskill_xjzjn: ['cloud', 'blood', { count: 10, size: 1.6, ms: 1100 }],
  },
  // drummer
  xztx: {
    Hit_xzpg: ['burst', 'rose', { bit: 'note', count: 4 }],
    Bullet_xzpg: ['orb', 'rose', { bit: 'note', count: 3 }],
    Buffskill_xzjn: ['rise', 'heal', { bit: 'note', count: 5 }],
    Buffskill_xzjn1: ['rise', 'heal'],
    Bullet_xzjn: ['spin', 'rose', { thing: 'drum' }],
  },
  // flying axes
  mhgzstx: {
    Hit_mhgzsjn: ['slash', 'steel', { size: 1.8 }],
    Bullet_mhgzsjn: ['spin', 'stone', { thing: 'axe' }],
  },
  // riveter
  as100tx: {
    Hit_as100jn: ['burst', 'steel', { bit: 'gear', count: 5, size: 1.9 }],
  },
  // potions
  adm3000tx: {
    Hit_adm3000pg: ['burst', 'poison', { bit: 'drop', count: 5 }],
    Hit_adm3000jn: ['burst', 'arcane', { bit: 'drop', count: 9, size: 2.1, ms: 550 }],
    Bullet_adm3000pg: ['orb', 'poison', { bit: 'drop' }],
    Bullet_adm3000jn: ['spin', 'arcane', { thing: 'potion' }],
  },
  // magnet
  atk500tx: {
    Bullet_atk300pg: ['orb', 'leaf', { bit: 'spark' }],
    Hit_atk300pg: ['burst', 'leaf', { bit: 'spark' }],
    Buffskill_atk300jn: ['gather', 'steel', { bit: 'gear', up: 80, size: 1.2, ms: 800 }],
  },
  // springs
  jxgrtx: {
    Hit_jxgrpg: ['burst', 'steel', { bit: 'diamond', count: 5 }],
    Hit_jxgrjn: ['burst', 'fire', { bit: 'gear', count: 6, size: 1.9 }],
    Bullet_jxgrpg: ['orb', 'steel', { bit: 'gear', count: 3 }],
    Bullet_jxgrjn: ['spin', 'fire', { thing: 'mine' }],
    Buffskill_jxgrjn: ['quake', 'fire', { bit: 'gear', count: 7, size: 1.6, ms: 700 }],
    Buffskill_jxgrjn1: ['quake', 'poison', { bit: 'dot', count: 6, size: 1.6, ms: 900 }],
  },
  // gunner
  jxlrtx: {
    Bullet_jxlrpg: ['missile', 'steel'],
    Hit_jxlrpg: ['burst', 'steel', { count: 5, size: 1.4 }],
    Bullet_jxlrjn: ['missile', 'fire', { thing: 'shell' }],
    Buffskill_jxlrjn: ['burst', 'fire', { bit: 'flame', count: 11, size: 2.2, ms: 650 }],
    Buffskill_jxlrjn1: ['cloud', 'steel', { size: 1.2, up: 0 }],
  },
  // pile driver
  jxzstx: {
    Hit_jxzsjn: ['burst', 'steel', { bit: 'rock', size: 2.1 }],
    Bullet_jxzsjn: ['spin', 'steel', { thing: 'hammer', size: 1.3 }],
  },
  // siphon
  xnsgztx: {
    Hit_xnsgzpg: ['burst', 'arcane', { count: 6 }],
    Hit_xnsgzjn: ['gather', 'arcane', { bit: 'dot', count: 10 }],
    Bullet_xnsgzpg: ['orb', 'arcane'],
    Bullet_xnsgzjn: ['orb', 'arcane', { size: 1.6, bit: 'spark' }],
  },
  // coast gun
  hmztx: {
    Hit_hmzpg: ['burst', 'fire', { bit: 'dot' }],
    Hit_hmzjn: ['quake', 'fire', { bit: 'rock', size: 1.2 }],
    Bullet_hmzpg: ['missile', 'fire', { thing: 'ball' }],
    Bullet_hmzjn: ['missile', 'fire', { thing: 'ball', size: 1.5 }],
    Buffskill_hmzjn: ['quake', 'fire', { bit: 'flame', count: 11, size: 2, ms: 800 }],
  },
  // floodgate
  hjswtx: {
    Hit_hjswpg: ['slash', 'steel', { up: 80 }],
    Hit_hjswjn: ['quake', 'steel', { bit: 'diamond' }],
    Buffskill_hjswjn: ['strike', 'steel', { thing: 'gate', bit: 'rock', size: 1.2, ms: 800 }],
  },
  // mint blades
  cdzltx: {
    hit_cdzljn: ['slash', 'poison', { up: 80, count: 3, size: 1.9, ms: 500 }],
  },
  // cloud hopper
  qtdstx: {
    Hit_qtdsjn: ['slash', 'light', { up: 70, bit: 'puff', size: 1.9 }],
  },
  // moon's night shift
  hdxztx: {
    Bullet_hdxzpg: ['orb', 'moon', { bit: 'star' }],
    Hit_hdxzpg: ['burst', 'moon', { bit: 'star', count: 5 }],
    Buffskill_hdxzjn: ['pillar', 'moon', { bit: 'moon', count: 5, size: 1.2, ms: 1200 }],
    Buffskill_hdxzjn1: ['rise', 'moon', { bit: 'zed', count: 4, ms: 1200 }],
  },
  // half moon
  yyzrtx: {
    Hit_yyzrpg: ['slash', 'moon', { bit: 'star' }],
    Buffskill_yyzrjn: ['sign', 'moon', { bit: 'moon', size: 2, up: 200 }],
  },
  // bells
  lyztx: {
    Hit_lyzpg: ['burst', 'arcane', { bit: 'note', count: 5, up: 80 }],
    Bullet_lyzpg: ['orb', 'arcane', { bit: 'note', count: 3 }],
    Buffskill_lyzjn2: ['burst', 'blood', { bit: 'note', up: 80 }],
    Buffskill_lyzjn: ['sign', 'light', { bit: 'note', up: 150 }],
    Buffskill_lyzjn1: ['rise', 'heal', { bit: 'note', count: 6 }],
  },
  // mist claws
  hylztx: {
    Hit_hylzpg: ['claws', 'moon'],
    Hit_hylzjn: ['claws', 'shadow', { up: 80, count: 4, size: 1.9, ms: 520 }],
  },
  // mountain fist
  tqxftx: {
    Hit_tqxfjn: ['burst', 'stone', { bit: 'rock', count: 8, size: 2.2, ms: 520 }],
  },
}

/** Colours that the first further skin of a line replaces. */
export const SKIN_TONES: Record<string, Partial<Record<Tone, Tone>>> = {
  hystx: { fire: 'blueFire' },
  lyzztx: { storm: 'azure' },
  clyxtx: { leaf: 'light' },
  hwqstx: { rose: 'fire', steel: 'stone' },
  jxzstx: { steel: 'rose' },
  xnsgztx: { arcane: 'azure' },
  hmztx: { fire: 'water' },
}
