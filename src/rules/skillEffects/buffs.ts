/*
 * Maps the ids that cause effects to the animations shown for them, with a separate table for each
 * occasion, so one id can look different when a skill lands, when its buff ticks and after a hit.
 * Within a table, an id named in several runs collects all their rows in written order: in the
 * table for buffs, 10902 yields the `tongyong` row first and the `rysstx` row second. A run's own
 * look overrides the look shared by its group, which overrides the defaults. A `y` of 0.5 on a
 * unit 200 high gives an `offy` of -100; without a height, `offy` stays 0.
 */
import { EffectTable, effectRows } from './EffectTable'

/** Shown on the user or the targets of a skill when it takes effect. Chains have no animation: the unit draws them. */
export const skillBuffData = new EffectTable([
  // Auras: they run until their buff ends
  ...effectRows({ loop: true, follow: true }, [
    ['Zhuangbeitexiao', 'Equip_kuangfengzhinu', '80024 81024', { uniqueName: '80024' }],
    ['Zhuangbeitexiao', 'Equip_kuangfengzhinu', '80025 81025', { uniqueName: '80025' }],
    ['Zhuangbeitexiao', 'Equip_mofajinnu', '80031 80053 81031 81048', { uniqueName: '81031' }],
    ['Zhuangbeitexiao', 'Equip_kuangzhanfu', '80008 81008', { layer: 'down', uniqueName: '80008' }],
    ['Zhuangbeitexiao', 'Equip_kuangzhanfu', '80009 81009', { layer: 'down', uniqueName: '80009' }],
    ['Zhuangbeitexiao', 'Equip_monengfahuan', '80010 81010', { layer: 'down', uniqueName: '80010' }],
    ['Zhuangbeitexiao', 'Equip_monengfahuan', '80011 81011', { layer: 'down', uniqueName: '80011' }],
    ['Zhuangbeitexiao', 'Equip_zhenfenbanjia', '80012 81012', { layer: '', uniqueName: '80012' }],
    ['Zhuangbeitexiao', 'Equip_zhenfenbanjia', '80013 81013', { layer: '', uniqueName: '80013' }],
    ['Zhuangbeitexiao', 'Equip_xukonghufu', '80014 81014', { layer: 'down', uniqueName: '80014' }],
    ['Zhuangbeitexiao', 'Equip_xukonghufu', '80015 81015', { layer: 'down', uniqueName: '80015' }],
    ['Zhuangbeitexiao', 'Equip_jisufazhang', '80032 81032', { layer: 'down', uniqueName: '80032' }],
    ['Zhuangbeitexiao', 'Equip_anmiefayi', '80043 81043', { uniqueName: '80043' }],
    ['Zhuangbeitexiao', 'Equip_zhirekaijia_B', '80027-80028 81027-81028', { layer: '', uniqueName: '80027_down' }],
    ['Zhuangbeitexiao', 'Equip_zhirekaijia_F', '80027-80028 81027-81028', { uniqueName: '80027_up' }],
    ['Fuwentexiao', 'Buffskill_mofakexing_B', '88022-88024', { layer: '', aim: 'self', uniqueName: 'mofakexing_B' }],
    ['Fuwentexiao', 'Buffskill_mofakexing_F', '88022-88024', { aim: 'self', uniqueName: 'mofakexing_F' }],
  ]),
  // The ring of sacrifice, behind and before its owner
  ...effectRows({ follow: true, aim: 'self' }, [
    ['Fuwentexiao', 'Buffskill_xianjiguanghuan_B', '88082-88083', { layer: '', uniqueName: 'xianjiguanghuan_B' }],
    ['Fuwentexiao', 'Buffskill_xianjiguanghuan_F', '88082-88083', { uniqueName: 'xianjiguanghuan_F' }],
    ['Fuwentexiao', 'Buffskill_xianjiguanghuan_B', '88084', { layer: '', scale: 1.2, uniqueName: 'xianjiguanghuan_B' }],
    ['Fuwentexiao', 'Buffskill_xianjiguanghuan_F', '88084', { scale: 1.2, uniqueName: 'xianjiguanghuan_F' }],
  ]),
  ...effectRows({}, [
    ['Zhuangbeitexiao', 'Equip_chihuanmojia', '80056 81052'],
    ['Zhuangbeitexiao', '', '80041-80042 81041-81042'],
    ['Zhuangbeitexiao', 'Equip_jiancizhanjia', '80021 81021'],
    ['Zhuangbeitexiao', 'Equip_monengzhanren', '80019-80020 81019-81020'],
    ['Zhuangbeitexiao', 'Equip_xuantiezhanchui', '80022-80023 81022-81023'],
    ['Zhuangbeitexiao', 'Equip_shifukaijia', '80033 81033', { uniqueName: '80033' }],
    ['Zhuangbeitexiao', 'Equip_shifukaijia', '80034 81034', { uniqueName: '80034' }],
    ['Zhuangbeitexiao', 'Equip_shengguangshouhu', '80035 81035', { uniqueName: '80035' }],
    ['Zhuangbeitexiao', 'Equip_shengguangshouhu', '80036 81036', { uniqueName: '80036' }],
    ['Zhuangbeitexiao', 'Equip_xixue', '80017 81017'],
    ['Zhuangbeitexiao', 'Equip_huguangdoupeng', '80038-80039 81038-81039'],
    ['Fuwentexiao', 'Buffskill_yuansufengbao', '88010-88012', { aim: 'self' }],
    ['gltx', 'Buffskill_gljn', '10102-10106'],
    ['ddswtx', 'Buffskill_ddswjn', '10202-10206', { layer: 'down', aim: 'self' }],
    ['hbmdstx', 'Buffskill_hbmdsjn', '20402-20406', { layer: 'top', single: true }],
    ['hmztx', 'Buffskill_hmzjn', '40802-40806', { layer: 'top', scale: 0.7, single: true }],
    ['rysstx', 'Buffskill_ryssjn', '10902-10906', { layer: 'top' }],
    ['jxgrtx', 'Buffskill_jxgrjn', '40402-40406', { layer: 'down', single: true }],
    ['jxlrtx', 'Buffskill_jxlrjn', '40502-40506', { layer: 'top', y: 0.5, scale: 1, single: true }],
    ['hystx', 'Buffskill_hysjn', '10602-10606', { single: true }],
    ['mjltx', 'Buffskill_mjljn', '10702-10706', { scale: 0.6, uniqueName: 'mjljn' }],
    ['lyzztx', 'Buffskill_lyzzjn', '10802-10806', { layer: 'top', scale: 0.7, single: true }],
    ['hwqstx', 'Buffskill_hwqsjn', '20802-20806', { layer: 'top', single: true }],
    ['atk500tx', 'Buffskill_atk300jn', '40302-40306', { single: true }],
    ['hjswtx', 'Buffskill_hjswjn', '40902-40906', { single: true }],
  ]),
])

/** Shown when a buff starts, and on each of its ticks. */
export const buffEffectData = new EffectTable(
  effectRows({}, [
    ['Zhuangbeitexiao', 'Equip_hanbingpifeng', '80029-80030 81029-81030'],
    ['Zhuangbeitexiao', 'Equip_jinmotoukui', '80051 81047'],
    ['tongyong', 'Buffskill_xuanyun', '10902-10906 20102-20106 80058 88070-88072', { y: 1 }],
    ['tongyong', 'Buffskill_chenmo', '30302-30306 40102-40106', { y: 0.9 }],
    ['tongyong', 'Buffskill_cike', '99014', { layer: 'top', y: 0.5 }],
    ['Zhongzuzhiye', 'Buffskill_lingzu', '95501-95504', { no_recover: true }],
    ['Zhongzuzhiye', 'Buffskill_yuansu', '95101-95104', { no_recover: true }],
    ['Zhongzuzhiye', 'Buffskill_manzu', '95301-95304'],
    ['Zhongzuzhiye', 'Buffskill_jixie', '95401-95404'],
    ['Zhongzuzhiye', 'Buffskill_sheshou', '91301-91304'],
    ['Zhongzuzhiye', 'Buffskill_qishi', '91201-91208'],
    ['Zhongzuzhiye', 'Buffskill_mushi', '99030-99034'],
    ['Zhongzuzhiye', 'Buffskill_renzu', '99035-99039'],
    ['Fuwentexiao', 'Hit_fuchouzhenji', '88070-88072'],
    [
      'Fuwentexiao',
      'Buffskill_dongtaifangyu',
      '88052-88054',
      { scale: 1, aim: 'self', uniqueName: 'Buffskill_dongtaifangyu' },
    ],
    ['Fuwentexiao', 'Buffskill_linshihudun', '88049-88051', { aim: 'self' }],
    ['Fuwentexiao', 'Buffskill_zhongjishiming', '88046-88048', { aim: 'self' }],
    ['Fuwentexiao', 'Buffskill_xuruoqianxian', '88067-88069'],
    [
      'Zhuangbeitexiao',
      'Buffskill_qiangjiguanghuan',
      '88064-88066',
      { layer: 'down', loop: true, follow: true, aim: 'self' },
    ],
    ['Fuwentexiao', 'Buffskill_chengshengzhuiji', '88073-88075'],
    ['Fuwentexiao', 'Buffskill_jisugongzhen', '88019-88021'],
    ['Fuwentexiao', 'Buffskill_shengguangzhinu', '88076-88078'],
    ['Fuwentexiao', 'Buffskill_xuenupaoxiao', '88016-88018'],
    ['gltx', 'Buffskill_gljn1', '10102-10106'],
    ['ddswtx', 'Buffskill_ddswjn1', '10202-10206', { aim: 'self' }],
    ['szystx', 'Buffskill_szysjn', '10302-10306', { layer: '' }],
    ['aycktx', 'Buffskill_ayckpg', '10402-10406', { layer: '' }],
    ['bfwstx', 'Buffskill_bfwsjn', '20602-20606', { scale: 1, aim: 'self' }],
    ['clyxtx', 'Buffskill_clyxjn', '20202-20206', { y: 0.5 }],
    ['hbmdstx', 'Buffskill_hbmdsjn1', '20402-20406', { layer: 'top', single: true }],
    ['jsztx', 'Buffskill_jszjn', '20502-20506', { uniqueName: 'jszjn' }],
    ['jsztx', 'Buffskill_jszjn1', '20502-20506', { uniqueName: 'jszjn1' }],
    ['rysstx', 'Buffskill_ryssjn', '10902-10906', { layer: 'top' }],
    ['hdqstx', 'Buffskill_hdqsjn', '30202-30206', { y: 0.5 }],
    ['zlztx', 'Buffskill_zlzjn', '30402-30406', { y: 0.5 }],
    ['jxgrtx', 'Buffskill_jxgrjn1', '40402-40406', { layer: 'down', single: true }],
    ['altx', 'Buffskill_aljn', '10502-10506'],
    ['jxlrtx', 'Buffskill_jxlrjn1', '40502-40506', { layer: 'top', y: 0.5, scale: 1, single: true }],
    ['hystx', 'Buffskill_hysjn1', '10602-10606', { single: true }],
    ['mjltx', 'Buffskill_mjljn', '10702-10706'],
    ['xjztx', 'Buffskill_xjzjn', '30702-30706', { layer: 'top', single: true }],
    ['lyzztx', 'Buffskill_lyzzjn1', '10802-10806', { layer: 'top', scale: 0.7, single: true }],
    ['hwqstx', 'Buffskill_hwqsjn1', '20802-20806', { single: true }],
    ['xztx', 'Buffskill_xzjn', '30802-30806', { uniqueName: 'xzjn' }],
    ['xztx', 'Buffskill_xzjn1', '30802-30806', { uniqueName: 'xzjn1' }],
    ['dfstx', 'Buffskill_dfsjn1', '20902-20906', { layer: 'top' }],
    ['yyzrtx', 'Buffskill_yyzrjn', '50302-50306', { scale: 0.4 }],
    ['hdxztx', 'Buffskill_hdxzjn', '50202-50206', { layer: 'top' }],
    ['hdxztx', 'Buffskill_hdxzjn1', 'HDXZ_DEBUFF', { layer: 'top' }],
  ]),
)

/** Shown on a unit after a hit or a healing. */
export const hitBuffEffectData = new EffectTable(
  effectRows({}, [
    ['Zhuangbeitexiao', 'Equip_jiancizhanjia', '91101-91104'],
    ['Zhuangbeitexiao', 'Equip_shifukaijia', '80033 81033', { uniqueName: '80033' }],
    ['Zhuangbeitexiao', 'Equip_shifukaijia', '80034 81034', { uniqueName: '80034' }],
    ['tongyong', 'Buffskill_xuanyun', '10902-10906 20102-20106', { y: 1 }],
    ['lyztx', 'Buffskill_lyzjn2', '50402-50406', { partner: 'Buffskill_lyzjn1' }],
  ]),
)

/** Shown on a unit whenever a skill changes its health. */
export const customEffectData = new EffectTable(
  effectRows({}, [
    ['Zhuangbeitexiao', 'Equip_xixue', '30102-30106 88103-88105 80057 80059 50302-50306'],
    ['Fuwentexiao', 'Buffskill_heianyishi', '88040-88042'],
    ['lyztx', 'Buffskill_lyzjn', '50402-50406'],
  ]),
)

/** For the bond of the warlocks: what flies from its victims to its owner, and what is shown when that arrives. */
export const absorbBulletData = new EffectTable(
  effectRows({}, [['Zhongzuzhiye', 'Bullet_shushi', '99025-99029', { uniqueName: 'Bullet_shushi' }]]),
)
/**
 * Kept apart from the table of flying effects because both use the same ids: in one table, a
 * lookup of 99025 would return the flight and the arrival together. The range includes both ends,
 * so it stands for five ids, 99025 to 99029. An id added to only one of the two tables would get
 * an empty list from the other, and so lack either its flight or its arrival. The two unique names
 * differ as well, so that neither effect counts as the other on a unit. With no `y` given, the
 * animation sits at the foot point, at the default scale of 0.88.
 */
export const absorbEffectData = new EffectTable(
  effectRows({}, [['Zhongzuzhiye', 'Buffskill_shushi', '99025-99029', { uniqueName: 'Buffskill_shushi' }]]),
)
