/** The files of one kind that a list names, separated by blanks. */
type Names = string

/**
 * Pictures are written without ".png", and `img_k[1-3]` stands for img_k1, img_k2 and img_k3. What lies in the folder
 * of each language is named apart from what all languages share; an atlas pair has one atlas in both.
 */
export interface ResourceList {
  /**
   * Names of sounds, without folder or ending. ownEntries turns skill1 into config.soundUrl, the
   * name, .mp3 and version.cacheRes; unlike pictures and atlases, a sound takes neither
   * config.headUrl nor the folder of a language. The whole address has to equal the one that
   * sound.playSound uses, which a test compares for getnewhero. Only mainRes names sounds itself;
   * fightRes and allGameRes get them by following mainRes. As with the other kinds, names are
   * split at blanks and line breaks alike, empty pieces at the ends are dropped, and a field that
   * is left out counts as no names.
   */
  sounds?: Names
  /**
   * Pictures in the folder that all languages share, so they can be listed before a language is
   * set. The ending .png is added only when the path has no dot, so bigImg/bg_mx.jpg keeps its
   * own. A run must stand at the very end of a name, or it is taken literally; a run can therefore
   * not be followed by .jpg. Numbers are padded to the width of the first one: xh1_[01-02] gives
   * xh1_01 and xh1_02, while tx_pwdj[1-11] gives tx_pwdj1 to tx_pwdj11. A run whose last number is
   * below its first gives nothing.
   */
  images?: Names
  /**
   * Pictures in the folder of the language in use, which LanguageUtils.separator supplies at each
   * reading; after a change of language the same name leads to another file. Naming even one
   * picture here makes the list throw when no language is set, so a list that must be readable
   * before that has to do without this field. Runs work as for shared pictures: the names of
   * limitTimeRes come to 2 + 3 + 1 = 6 files. The same name may stand in both fields and then
   * means two files, as old_login_box_panel/img_day2 does in loginRewardRes.
   */
  languageImages?: Names
  /**
   * Each name brings two atlases, one from the shared folder and one from the folder of the
   * language: guide becomes res/atlas/common/guide.atlas and, in Chinese,
   * res/atlas/cn/guide.atlas. The four names of mainRes thus make eight files. All shared halves
   * come first in the result, then all halves of the language. Both must exist in each language,
   * since the tests look up every listed path in the catalogue. Like the pictures of a language, a
   * pair needs a language to be set. Names carry no ending; .atlas is always appended, even after
   * a dot.
   */
  atlasPairs?: Names
  /**
   * Atlases of which only the shared half is wanted, so they need no language: adventureCardRes,
   * with one shared picture and two names here, can be read without one and gives three files. A
   * name may be a pair in one list and stand here in another: bagRes brings both halves of
   * open_box_panel, boxNightRes only the shared one. Before moving a name here from the pairs,
   * make sure that no view of the list shows a picture from the half of the language, since that
   * atlas would no longer be brought. The name rank_panel leads to the address that
   * resManager.rankUrl gives.
   */
  atlases?: Names
  /**
   * Atlases of which only the half in the folder of the language is wanted; a list that names one
   * throws while no language is set. They are the last of a list's own files, and the files of the
   * lists that it follows come after them. In tipsRes the kinds add up to twelve files: four
   * shared pictures, one of the language, two pairs as four atlases, two shared atlases and one of
   * the language. A new kind of file needs a field here and a line in ownEntries as well, because
   * a field that ownEntries does not read brings nothing.
   */
  languageAtlases?: Names
  /** Lists that follow as a whole. A file may be named twice: it is loaded once. */
  lists?: Names
}

/** What each screen, panel or group of them needs before it opens. */
export const resourceLists = {
  logoRes: { languageImages: 'preload/ic_sy' },
  loadRes: {
    images: 'preload/bg preload/img_load[1-2] preload/img_light[1-4] preload/tx_loading[1-10]',
    languageImages: 'preload/bg_loading[1-2] preload/bt_wxdlpng preload/bt_ykdl preload/bt_dl preload/ic_slts',
  },
  guideRes: {
    images: 'guide/bg_xszd guide/img_k4 guide/img_mwts guide/tx_t[1-8] guide/tx_tp[1-9]',
    languageImages: 'guide/tt_jzbt guide/img_g142 guide/img_g451 guide/img_qxzy guide/tt_gxhd',
    atlasPairs: 'guide',
  },
  mainRes: {
    sounds: `
      battlestart boom button cardpoolup cheer collect drop fight get getblue getgreen getnewhero getpower getyellow
      hittower jzty levelup lose main opencardbag pgty rank regret relationup skill[1-2] takecard teamup time towerfir
      turnCard turntable usecard win`,
    images: `
      common/bt_long common/img_card common/img_k1 common/tk2 fight_result/tx_pwdj[1-11] bigImg/img_light2
      main_scene/bg_mes main_scene/img_flzx`,
    atlasPairs: 'title common main_scene fight_result',
    atlases: 'btnRes comp headFrame hero_head prop_icon role rank_panel unlock rank_icon',
    lists: 'guideRes matchRes',
  },
  runeRes: {
    images: 'adventure_scene/img_tgxq rune/img_fwbox3',
    atlases: 'rune runeIcon',
  },
  adventureMapRes: {
    images: `
      adventure_map/xh1_[01-02] adventure_map/xhbg_[01-02] adventure_map/img_y adventure_map/img_djbox
      adventure_map/img_propbox4 adventure_map/img_kbx2`,
    languageImages: 'adventure_map/img_mxzr',
    atlasPairs: 'adventure_map',
  },
  adventureMainRes: {
    images: `
      common/bt_long common/img_card common/img_k1 common/tk2 adventure_scene/img_dqgbox adventure_scene/img_exp[3-4]
      adventure_scene/img_gjd[1-2] adventure_scene/img_k1 adventure_scene/img_k3 adventure_scene/img_lightn1
      adventure_scene/img_mxb adventure_scene/img_tgxq adventure_scene/img_mxmenu adventure_scene/img_jbd
      adventure_scene/img_yxzr2a adventure_scene/img_yxzr2b adventure_scene/img_yxzr2c adventure_scene/img_yxzr2d
      adventure_scene/img_yxzr2 title/img_cfsj bigImg/bg_mx.jpg hero_scene/img_tfksl1 hero_scene/img_ysjfw
      hero_scene/img_tfksl2`,
    languageImages: `
      adventure_scene/img_mxcg adventure_scene/img_mxsb adventure_scene/img_sellbox title/img_csf hero_scene/bg_kp2
      hero_scene/img_xzmx hero_scene/img_yxk`,
    atlasPairs: 'title common adventure_scene adventure_rookie_helper hero_scene fight_card fight adventure_result',
    atlases: 'btnRes comp headFrame hero_head adventure_event_icon race_class_icon',
    lists: 'guideRes matchRes runeRes',
  },
  adventureBlessRes: { atlases: 'adventure_bless_icon' },
  adventureTrainRes: { atlases: 'card' },
  adventureTempleRes: {
    images: 'adventure_temple/img_jd[1-2] adventure_temple/img_tsbox1',
    atlasPairs: 'adventure_temple',
  },
  adventureReviveRes: {
    images: 'fight_result/tx_pwdj[1-11]',
    atlasPairs: 'fight_result',
  },
  adventureCrossRecordRes: {
    images: `
      adventure_scene/img_yxzr2a adventure_scene/img_yxzr2b adventure_scene/img_yxzr2c adventure_scene/img_yxzr2d
      adventure_scene/img_yxzr2 adventure_rookie/img_srkn`,
    languageImages: 'adventure_rookie/img_zwgl',
    atlasPairs: 'adventure_rookie',
    atlases: 'adventure_bless_icon',
  },
  adventureCrossRecordInfoRes: {
    images: `
      adventure_scene/img_yxzr2a adventure_scene/img_yxzr2b adventure_scene/img_yxzr2c adventure_scene/img_yxzr2
      adventure_scene/img_tgxq`,
    atlases: 'equipIcon fight_equip adventure_bless_icon',
  },
  adventureBlessOrDemonPanelRes: {
    images: 'adventure_scene/img_tgxq adventure_scene/img_k1 adventure_scene/img_k3',
    atlases: 'card adventure_bless_icon',
  },
  adventureRookieRes: {
    images: `
      adventure_scene/img_yxzr2a adventure_scene/img_yxzr2b adventure_scene/img_yxzr2c adventure_scene/img_yxzr2
      adventure_rookie/img_srkn`,
    languageImages: 'adventure_rookie/img_zwgl',
    atlasPairs: 'adventure_rookie',
    atlases: 'adventure_bless_icon',
  },
  adventureCardRes: {
    images: 'adventure_scene/img_tgxq',
    atlases: 'card fight_equip',
  },
  adventureExchangeRes: {
    images: 'adventure_scene/img_tgxq',
    atlases: 'card fight_equip',
  },
  adventureEquipRes: {
    images: 'adventure_scene/img_tgxq',
    atlases: 'card equipIcon',
  },
  adventureHeroRes: {
    languageImages: 'adventure_scene/img_sellbox',
    atlases: 'role fight_bag equipIcon',
  },
  adventrueResultRes: {
    languageImages: 'adventure_scene/img_mxcg',
    atlasPairs: 'winBox_panel',
  },
  matchRes: {
    images: 'bigImg/bg_pp[2-3] banpick/img_zrbox[1-2] match/bg_xts match/img_world',
    atlasPairs: 'match adventure_map',
    lists: 'heroGroupRes',
  },
  pickRes: {
    images: `
      banpick/img_tjzrbox banpick/img_herobg banpick/img_dx banpick/img_dx2 banpick/img_herobox[1-3]
      banpick/img_herobox3a fight_result/img_l[1-4] fight_result/tx_pwdj[1-11] fight_result/img_light`,
    languageImages: 'fight_result/ic_sb fight_result/ic_sl',
    atlasPairs: 'winBox_panel fight_result banpick',
    lists: 'matchRes',
  },
  heroCardEditRes: {
    images: 'hero_card_edit/img_bjkzbg hero_card_edit/img_bjkzbox[1-2] hero_card_edit/img_tsbox2 fight_card/img_yx',
    atlasPairs: 'hero_card_edit',
    lists: 'heroGroupRes',
  },
  modelExplainRes: {
    languageImages: `
      modelExplain/img_guidezbpve modelExplain/img_guidezbpvp modelExplain/img_guidemx modelExplain/img_guidedz
      modelExplain/img_guideky`,
    lists: 'heroGroupRes',
  },
  openBoxRes: {
    images: `
      open_box_panel/ic_rune_sp[2-3] open_box_panel/img_rune_zjb open_box_panel/tx_rune_f[1-5]
      open_box_panel/tx_kl[1-13]`,
    atlasPairs: 'hero_scene fight_card',
    atlases: 'race_class_icon hero_head card fight_equip',
    lists: 'runeRes',
  },
  tipsRes: {
    images: 'common/bt_long common/img_card common/img_k1 common/tk2',
    languageImages: 'agreement/img_yhxy',
    atlasPairs: 'title common',
    atlases: 'btnRes comp',
    languageAtlases: 'agreement',
  },
  heroGroupRes: {
    images: `
      adventure_scene/img_yxzr2c adventure_scene/img_yxzr2 hero_scene/img_ysjfw hero_scene/bg_k hero_scene/bg_kp1
      hero_scene/bg_kp4 hero_scene/bg_pf hero_scene/img_card hero_scene/img_hd hero_scene/img_k hero_scene/img_kz
      hero_scene/bg_kz hero_scene/bg_kz2 hero_scene/img_herolv hero_scene/img_tfksl[1-2] hero_scene/img_yzb
      hero_scene/img_zz fight/img_choocefw fight/img_cj fight/img_combat fight/bg_jb fight/img_line`,
    languageImages: 'adventure_rookie_helper/img_glzs hero_scene/bg_kp2 hero_scene/img_xzmx hero_scene/img_yxk',
    atlasPairs: `
      main_scene hero_scene adventure_rookie adventure_map adventure_scene adventure_rookie_helper fight_card fight`,
    atlases: 'prop_icon hero_skill_icon race_class_icon role card fight_equip hero_head',
    languageAtlases: 'hero_suggest',
    lists: 'runeRes',
  },
  bagRes: {
    images: `
      hero_scene/img_tfksl[1-2] hero_scene/img_ysjfw bag_son/bg_sell bag_scene/img_zf bag_scene/img_zfa
      bag_scene/bg_bb bag_scene/bg_useprop`,
    languageImages: `
      bag_scene/img_czbq bag_scene/ic_fyt bag_scene/ic_tj bag_scene/ic_txk bag_scene/ic_xgs bag_scene/ic_zftj
      bag_scene/img_fwtj bag_scene/tt_bq`,
    atlasPairs: 'adventure_scene adventure_rookie_helper open_box_panel bag_scene bag_son',
    atlases: 'race_class_icon chat',
    lists: 'runeRes',
  },
  mallRes: {
    images: 'mall/bg_jbxz mall/bg_sp mall/bg_sp2',
    languageImages: 'mall/bg_kbzq mall/bg_xsjx mall/img_czth',
    atlasPairs: 'hero_scene open_box_panel mall',
    atlases: 'race_class_icon card role hero_head',
    lists: 'runeRes',
  },
  challengeRes: {
    languageImages: 'challenge_scene/bt_css challenge_scene/bt_sjms challenge_scene/bt_hyms',
    languageAtlases: 'challenge_scene',
  },
  newsRes: {
    images: 'news_scene/bg_news news_scene/img_news',
    languageImages: 'news_scene/tt_xwtt',
    atlases: 'news_scene',
  },
  emailRes: {
    images: 'email/img_yj',
    atlases: 'email',
  },
  seasonRes: {
    images: 'season/img_sjjs season/img_sjbg',
    languageImages: 'season/img_sjdabg1a season/img_sjdabg1b season/img_sjdabg1c',
    languageAtlases: 'season',
  },
  gloryRoadRes: {
    images: `
      gloryRoad/tt_sjtq3 gloryRoad/img_ryzlbox gloryRoad/img_rylz2 gloryRoad/img_sjtq2 gloryRoad/img_zhu
      gloryRoad/tt_sjtq`,
    languageImages: 'gloryRoad/ic_ryzl gloryRoad/img_gjry gloryRoad/img_sjtq1 gloryRoad/img_dfbx gloryRoad/img_sjtq',
    atlasPairs: 'fight gloryRoad',
    lists: 'gloryMallRes',
  },
  gloryMallRes: {
    images: 'gloryMall/img_rysdtt',
    languageImages: 'gloryMall/bg_xsjx gloryMall/img_fyt gloryMall/img_rysd gloryMall/img_txk',
    atlases: 'gloryMall',
    lists: 'mallRes',
  },
  advRes: {
    images: 'adv_panel/img_kx',
    languageImages: 'adv_panel/tt_mggt',
  },
  taskRes: {
    images: 'task/bg_rwwwc task/bg_rwywc task/img_fxyl',
    languageImages: 'task/bt_lqjl',
    atlasPairs: 'task',
  },
  winBoxRes: {
    images: `
      winBox_panel/ic_bx3 winBox_panel/ic_glbx2 winBox_panel/ic_kybx2 winBox_panel/ic_mxbx2 winBox_panel/ic_slbx2`,
    atlasPairs: 'hero_scene fight_card winBox_panel',
    atlases: 'race_class_icon hero_head card fight_equip',
  },
  showTimeRes: {
    languageImages: 'showTime/bg_dwxy showTime/bg_lsxy',
    atlasPairs: 'showTime',
  },
  loginRewardRes: {
    images: `
      login_box_panel/img_jll login_box_panel/img_jll2 old_login_box_panel/img_day2 old_login_box_panel/img_jll
      old_login_box_panel/img_jll2`,
    languageImages: `
      login_box_panel/img_day2 login_box_panel/img_day7 old_login_box_panel/img_day2 old_login_box_panel/img_day7`,
    atlasPairs: 'old_login_box_panel login_box_panel',
    atlases: 'role',
  },
  inviteRes: {
    images: 'invite_panel/bg_player',
    languageImages: 'invite_panel/bg_invite',
    atlases: 'invite_panel',
  },
  guidePanelRes: {
    images: 'adventure_scene/img_tgxq',
    languageImages: `
      guide_panel/bt_glhj guide_panel/bt_mcjs guide_panel/bt_sjsm guide_panel/bt_wfgz guide_panel/bt_zbtj
      guide_panel/bt_zftj`,
    atlasPairs: 'adventure_scene adventure_rookie_helper',
    atlases: 'adventure_bless_icon equipIcon hero_head',
  },
  userInfoRes: {
    images: 'user_panel/img_k2',
    atlasPairs: 'user_panel',
    atlases: 'hero_head',
  },
  rankRes: {
    images: 'rank_panel/img_pw[1-2]',
    atlasPairs: 'fight',
    atlases: 'rank_panel',
  },
  usRes: {
    images: 'us_panel/img_k2',
    atlasPairs: 'mall us_panel',
  },
  friendRes: {
    images: 'friend_scene/bg_hydz friend_scene/bg_tt friend_scene/img_sjjs',
    atlasPairs: 'friend_scene',
    lists: 'matchRes',
  },
  bountyRes: {
    images: 'bounty_scene/img_cloud bounty_scene/img_light2 bounty_scene/img_k fight_result/tx_pwdj[1-11]',
    languageImages: `
      bounty_scene/bg_sjrc bounty_scene/img_jlk bounty_scene/img_jlk2 bounty_scene/img_xzcz bounty_scene/img_xznc`,
    atlasPairs: 'bounty_scene fight_result',
    lists: 'heroGroupRes matchRes',
  },
  appLoginRes: {
    images: 'common/bt_long common/img_card common/img_k1 common/tk2 login/bt_dlfs login/img_name',
    atlasPairs: 'login title common',
    atlases: 'btnRes comp',
  },
  everydayMedalRes: {
    languageImages: 'everydayMedal/img_mrxz everydayMedal/bt_jrydc everydayMedal/bt_ljgk',
    atlases: 'everydayMedal',
  },
  limitTimeRes: {
    images: 'limitTime/bt_buy2 limitTime/img_xxbox',
    languageImages: 'limitTime/img_xshl[1-2] limitTime/bt_lq[1-3] limitTime/bt_ljgk',
    atlases: 'limitTime',
  },
  appShareRes: {
    languageImages: 'share/img_[00-22]',
    atlasPairs: 'share',
    lists: 'appLoginRes',
  },
  fightRes: {
    images: `
      common/bt_long common/img_card common/img_k1 common/tk2 fight_supply/img_bjsdbg fight_supply/img_lhmz1
      main_scene/bg_mes main_scene/img_flzx user_panel/img_k2 adventure_scene/img_lightn1 fight_card/bg_jpq
      fight_card/img_downbox fight_card/img_pkjyt3 fight_card/img_yx hero_scene/img_ysjfw bigImg/img_ldbannar
      bigImg/map_[01-02] hero_scene/bg_kz hero_scene/bg_k fight/bg_ckyx1 fight/bg_jb fight/img_choocefw fight/img_cj
      fight/img_combat fight/img_line fight/img_qbcp2 chat/bg_ltbq fight_result/img_l[1-4] fight_result/tx_pwdj[1-11]
      fight_result/img_light`,
    languageImages: `
      title/img_bjb title/img_gxsj fight_card/img_ready2 fight/bt_rs fight/bt_shtj2 fight/img_pkbag fight/img_shts
      fight/tt_blht fight/tt_qssp fight_result/ic_sb fight_result/ic_sl`,
    atlasPairs: `
      common main_scene title hero_scene adventure_scene adventure_rookie_helper fight fight_card fight_result
      winBox_panel user_panel fight_supply`,
    atlases: `
      btnRes headFrame rank_icon prop_icon chat card fight_equip hero_head race_class_icon hero_skill_icon equipIcon
      fight_bag`,
    lists: 'adventureMainRes mainRes',
  },
  unlockRes: { atlases: 'unlock' },
  growRes: {
    languageImages: 'growGift/bg_czl',
    atlases: 'growGift',
  },
  guideListRes: {
    atlasPairs: 'hero_scene',
    atlases: 'fight_equip card',
  },
  /** Nearly everything that is shared. */
  allGameRes: {
    lists: `
      loadRes guideRes mainRes runeRes adventureMapRes adventureMainRes adventureBlessRes adventureTrainRes
      adventureReviveRes adventureCrossRecordRes adventureCrossRecordInfoRes adventureBlessOrDemonPanelRes
      adventureCardRes adventureExchangeRes adventureEquipRes adventureHeroRes adventrueResultRes matchRes openBoxRes
      tipsRes heroGroupRes mallRes challengeRes newsRes emailRes seasonRes gloryRoadRes advRes taskRes winBoxRes
      showTimeRes loginRewardRes inviteRes guidePanelRes userInfoRes rankRes usRes friendRes bountyRes appLoginRes
      appShareRes fightRes unlockRes growRes guideListRes agreementRes`,
  },

  // What single screens show beyond the lists that they share with others

  /** Stalls of the merchants in a run, of the exchange, and of the water by which cards are forgotten. */
  adventureStallRes: {
    images: `
      adventure_stall/wall_card adventure_stall/wall_equipment adventure_stall/wall_rune adventure_stall/wall_training
      adventure_stall/keeper_card adventure_stall/keeper_equipment adventure_stall/keeper_rune
      adventure_stall/keeper_training adventure_stall/counter_card adventure_stall/counter_equipment
      adventure_stall/counter_rune adventure_stall/counter_training adventure_stall/awning_card
      adventure_stall/awning_equipment adventure_stall/awning_rune adventure_stall/awning_training
      adventure_stall/awning_trade adventure_stall/awning_water adventure_stall/img_water adventure_stall/img_lantern
      adventure_stall/img_shelf adventure_stall/img_medal`,
  },
  /** The choice of a blessing or a pact. */
  adventureChoiceRes: {
    images: `
      adventure_choice/bless.jpg adventure_choice/demon.jpg adventure_choice/img_bless adventure_choice/img_demon
      adventure_choice/img_eye_bless adventure_choice/img_eye_demon adventure_choice/img_claw adventure_choice/img_cord
      adventure_choice/box_bless adventure_choice/box_demon adventure_choice/on_bless adventure_choice/on_demon`,
  },
  /** The board of a run, and what its fights and its end show. */
  adventureEventRes: {
    images: `
      adventure_event/fight adventure_event/doom adventure_event/wish adventure_event/treasure adventure_event/shore
      adventure_event/market adventure_result/night.jpg adventure_result/storm.jpg adventure_result/img_level
      adventure_result/img_yb adventure_result/img_gou adventure_result/img_mvp adventure_result/tag_mvp
      adventure_result/img_dt[1-2] adventure_result/img_huo adventure_scene/img_bag bigImg/img_rays`,
    languageImages: 'adventure_result/img_yc adventure_result/img_bp',
    atlases: 'rank_icon',
  },

  /** Backgrounds of the collections, and the surroundings of a single hero. */
  heroHallRes: { images: 'bigImg/bg_hall' },
  runeHallRes: { images: 'rune/bg_hall' },
  heroStageRes: { images: 'hero_scene/bg_sea hero_scene/img_lanes hero_scene/img_emblem hero_scene/img_altar' },
  deckEmblemRes: { images: 'hero_card_edit/emblem' },
  /** The bag's cabinet, and the places of what is collected beside the bag. */
  bagHallRes: {
    images: 'bag_scene/cabinet bag_scene/bubble bag_scene/bg_txk.jpg bag_scene/bg_fyt.jpg bag_scene/bg_bq.jpg',
  },
  /** Surroundings of boxes that are opened and of rewards that are drawn. */
  boxNightRes: { images: 'open_box_panel/night.jpg', atlases: 'open_box_panel' },

  matchNightRes: { images: 'bigImg/bg_wild' },
  pickNightRes: { images: 'bigImg/bg_list' },
  cupTimeRes: { languageImages: 'challenge_scene/bt_jbsk' },
  bountyIsleRes: { images: 'bounty_scene/isle bounty_scene/shelf' },

  mailRes: { images: 'email/back email/sheet email/front' },
  giftCodeRes: { images: 'login/img_gift' },
  freeAdsRes: { atlases: 'adv_panel' },
  ruleBookRes: { atlases: 'guide_panel' },
} satisfies Record<string, ResourceList>
