/*
 * Turns the artwork of the adventure's events into files: wide postcards chosen by sky, and square
 * icons that share one base. Stalls, chests and signs come from builders that take a kind or a
 * colour, while the rivals and a few others are ready-made markup. The three fight levels are
 * picked from a list by number, so level 1 is rivals and level 3 is tyrant.
 */
import { type Drawings, picture } from '../picture'
import { chest, chief, onIslet, pact, postcard, rivals, type Sky, sign, stall, tyrant, wishes } from '../postcards'

/**
 * Every icon passes through here, so a change of size or base reaches them all at once. The table
 * calls it while the module loads, so it must stay above.
 */
const figure = (art: string) => picture(420, 420, onIslet(art))

/** The events on the board of the adventure. */
export const events: Drawings = {
  'adventure_event/{sky}.png': sky => picture(1032, 456, postcard(sky as Sky)),
  'adventure_event_icon/img_mxrk_zhs{1-3}.png': level => [figure(rivals), figure(chief), figure(tyrant)][+level - 1],
  'adventure_event_icon/img_mxrk_csm.png': figure(sign('portal')),
  'adventure_event_icon/img_mxrk_xyz.png': figure(sign('road')),
  'adventure_event_icon/img_mxrk_hsbx.png': figure(chest('mx')),
  'adventure_event_icon/img_mxrk_jjbx.png': figure(chest('sl')),
  'adventure_event_icon/img_mxrk_tlbx.png': figure(chest('ky', true)),
  'adventure_event_icon/img_mxrk_xybx.png': figure(chest('ky')),
  'adventure_event_icon/img_mxrk_zzsd.png': figure(stall('#A56BE0', 'book')),
  'adventure_event_icon/img_mxrk_yzsd.png': figure(stall('#E2504E', 'rune')),
  'adventure_event_icon/img_mxrk_xlc.png': figure(sign('dummy')),
  'adventure_event_icon/img_mxrk_jys.png': figure(stall('#F09A22', 'scales')),
  'adventure_event_icon/img_mxrk_wyq.png': figure(sign('fountain')),
  'adventure_event_icon/img_mxrk_xysx.png': figure(wishes),
  'adventure_event_icon/img_mxrk_emqy.png': figure(pact),
  'adventure_event_icon/img_mxrk_zb.png': figure(stall('#4FA8FF', 'helmet')),
  'adventure_event_icon/img_mxrk_tjp.png': figure(stall('#FFC23D', 'anvil')),
  'adventure_event_icon/img_mxrk_cjlb.png': figure(sign('gift')),
}
