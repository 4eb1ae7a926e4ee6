/*
 * Turns one compact table of hero lines into the file paths of each line's skeletons and pictures,
 * and tells which effect skeletons come in several skins. Both results are worked out once, when
 * the module loads, so a later change to the table would not reach them. The skin test goes by the
 * name of the effects skeleton, not by the hero line, and the effect tables use it to mark rows
 * whose look follows the hero's skin.
 */
import type { Keyed } from '../data/keyed'

/** The skeletons of each hero line: body and effects, and how many further skins either has. */
const SKELETONS: Record<number, [body: string, effects: string, bodySkins?: number, effectSkins?: number]> = {
  11010: ['GuangLing', 'gltx'],
  11020: ['DaDiShouWei', 'ddswtx', 1],
  11030: ['ShuiZhiYuanSu', 'szystx'],
  11040: ['AnYingCiKe', 'aycktx'],
  11050: ['AnLing', 'altx'],
  11060: ['HuoYuanSu', 'hystx', 1, 1],
  11070: ['MuJingLing', 'mjltx'],
  11080: ['LeiYunZhiZhu', 'lyzztx', 1, 1],
  11090: ['RongYanShuShi', 'rysstx'],
  12010: ['GuangMingShiZhe', 'gmsztx', 1],
  12020: ['CongLinYouXia', 'clyxtx', 1, 1],
  12030: ['LieYanMoDaoShi', 'lymdstx', 1],
  12040: ['HanBingMoDaoShi', 'hbmdstx', 1],
  12050: ['JiuShuZhe', 'jsztx'],
  12060: ['BaoFengWeiShi', 'bfwstx', 1],
  12070: ['LieMoRen', 'lmrtx'],
  12080: ['HuWeiQiShi', 'hwqstx', 1, 1],
  12090: ['DiFaShi', 'dfstx'],
  13010: ['KuangBaoYongShi', '', 1],
  13020: ['HunDunQiShi', 'hdqstx', 1],
  13030: ['FengBaoSaMan', 'fbsmtx'],
  13040: ['ZhuiLieZhe', 'zlztx', 1],
  13050: ['ManZuCiKe', 'mzcktx'],
  13060: ['LangQiBing', 'lqbtx', 1],
  13070: ['XueJiZhe', 'xjztx'],
  13080: ['XianZhi', 'xztx'],
  13090: ['ManHuangGuiZiShou', 'mhgzstx'],
  14010: ['As100', 'as100tx', 1],
  14020: ['Adm3000', 'adm3000tx'],
  14030: ['Atk500', 'atk500tx'],
  14040: ['JiXieGuaiRen', 'jxgrtx'],
  14050: ['JiXieLieRen', 'jxlrtx'],
  14060: ['JiXieZhanShi', 'jxzstx', 1, 1],
  14070: ['XieNengShouGeZhe', 'xnsgztx', 1, 1],
  14080: ['HuiMieZhe', 'hmztx', 1, 1],
  14090: ['HuangJiaShuWei', 'hjswtx'],
  14100: ['CuiDuZhiLian', 'cdzltx'],
  15010: ['QiTianDaSheng', 'qtdstx', 1],
  15020: ['HanDiXingZhe', 'hdxztx'],
  15030: ['YeYueZhiRen', 'yyzrtx'],
  15040: ['LingYuZhe', 'lyztx'],
  15050: ['HuanYingLiZhua', 'hylztx'],
  15060: ['TieQuanXianFeng', 'tqxftx'],
}

/**
 * Entries without effect skins put undefined into the set, which no string can match. `hystx` is
 * found because its entry has a fourth value of 1; `ddswtx` is not, as its single 1 counts body
 * skins.
 */
const WITH_EFFECT_SKINS = new Set(Object.values(SKELETONS).map(([, effects, , skins]) => skins && effects))

/** Whether the effects change with the hero's skin. */
export const hasEffectSkins = (skeleton: string) => WITH_EFFECT_SKINS.has(skeleton)

/** The files of a skeleton and of its skins: `res_0`, `img_0`, `res_1`... */
function filesOf(name: string, skins: number, skeleton: string, picture: string) {
  const files: [string, string][] = []
  // Skin 0 is the plain look, so a count of 1 gives two rounds. An empty name, as for the effects
  // of 13010, gives no files at all.
  for (let skin = 0; name && skin <= skins; skin++) {
    // For `HuoYuanSu` with one skin this gives `dragon/HuoYuanSu` and then
    // `dragon/HuoYuanSu_skin1`.
    const path = `dragon/${name}${skin ? `_skin${skin}` : ''}`
    files.push([`${skeleton}_${skin}`, `${path}.sk`], [`${picture}_${skin}`, `${path}.png`])
  }
  return files
}

/**
 * Body and effects share one record per line, which works because their prefixes differ; with
 * equal prefixes the effects would overwrite the body.
 */
export const heroFiles: Keyed<Record<string, string>> = Object.fromEntries(
  Object.entries(SKELETONS).map(([line, [body, effects, bodySkins = 0, effectSkins = 0]]) => [
    line,
    Object.fromEntries([
      ...filesOf(body, bodySkins, 'res', 'img'),
      ...filesOf(effects, effectSkins, 'tail', 'tailImg'),
    ]),
  ]),
)
