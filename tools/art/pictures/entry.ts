/*
 * Draws what a player meets before the game starts: loading pictures, sign-in buttons, the pages
 * of the agreements and the share picture. Small helpers keep repeated things alike, namely the
 * lettering of the name, the document links and the round sign-in signs. The loading animation
 * comes from beacon, which works out one frame of a turning light from its number.
 */
import { tower } from '../../figures/towers'
import { buttonFace, caption, fill, row, track } from '../blocks'
import { consent, documentPage } from '../documents'
import { ICON, type IconName } from '../icons'
import { beam } from '../lights'
import { button, type Drawings, lettering, picture, sign, words } from '../picture'
import { nightSea } from '../scenery'
import { at, C, glow, INK, path, rect, stroke, text, turn } from '../svg'
import { field } from './rewards'

/**
 * The x of every call is the middle of its picture, such as 320 of 640 or 460 of 920. The table
 * calls this while the module loads, so it must be declared above it.
 */
const logo = (x: number, y: number, size: number) => lettering(x, y, 'VESKHOLD', size)
/**
 * Drawn in the coordinates of the 220 by 220 loading picture, so it can't be moved without the
 * tower, whose foot at y 194 stands on the paler top face.
 */
const rock =
  path('M8 220 C14 196 44 200 58 190 C80 182 140 182 160 190 C176 200 206 198 212 220 Z', '#20256C', stroke(INK, 4)) +
  path('M64 194 C88 186 132 186 154 194 C130 200 88 200 64 194 Z', '#3F4AA8', '')
/** The lighthouse on its rock at the horizon. Its light turns: seen from the front, the beam grows and fades. */
function beacon(frame: number) {
  // Ten frames, 0 to 9, make one full turn. Frame 10 would equal frame 0, so the animation closes
  // without a doubled picture.
  const angle = (frame / 10) * Math.PI * 2
  // The sign chooses the side and the size gives the length. Frame 0 has 108, which from the
  // middle at 110 still ends inside the 220 width; frame 5 has -108, the same beam to the other
  // side.
  const reach = Math.cos(angle) * 108
  // Runs from 0 to 1 and widens and strengthens the beam. Frame 2 has about 0.98 and frame 7 about
  // 0.02, at equal lengths of about 33.
  const near = (Math.sin(angle) + 1) / 2
  return (
    rock +
    at(110, 194, tower(0), 0.56) +
    at(110, 70, turn(reach > 0 ? 90 : -90, beam(Math.abs(reach), 26 + near * 16, 0.6 + near * 0.4))) +
    glow(110, 70, 26 + near * 20, 26 + near * 20, '#FFF6D6', 0.9)
  )
}
/** Words that open a document. */
const link = (words: string) => picture(240, 68, text(120, 32, words, 40, C.goldLight, { edge: INK, edgeWidth: 7 }))
/** Round sign of a way to sign in. */
const way = (name: IconName) => sign(name, 96)

/**
 * Numbers in braces arrive as strings counted from 1, hence +n - 1 for beacon. In
 * preload/img_light the pair of opposite beams turns by 22 degrees a step, from 22 to 88, while
 * the glow rises from 0.4 to 0.85. For the document pages the last argument is the total and must
 * equal the end of the range in the key.
 */
export const entry: Drawings = {
  'preload/ic_sy.png': picture(
    640,
    640,
    at(320, 430, tower(0), 1.25) + glow(320, 150, 190, 150, '#FFE9A0', 0.6) + logo(320, 540, 92),
  ),
  'preload/bt_yhxy.png': link('《用户协议》'),
  'preload/bt_ystk.png': link('《隐私政策》'),
  'preload/bg.png': picture(1080, 1920, nightSea()),
  'preload/img_load1.png': picture(760, 48, track(760, 48), '18,26,18,26'),
  'preload/img_load2.png': picture(744, 34, fill(744, 34, 'gold'), '8,18,8,18'),
  'preload/img_light{1-4}.png': n =>
    picture(
      420,
      420,
      at(
        210,
        210,
        glow(0, 0, 200, 200, '#FFE9A0', 0.25 + +n * 0.15) + turn(+n * 22, beam(205, 74) + turn(180, beam(205, 74))),
      ),
    ),
  'preload/tx_loading{1-10}.png': n => picture(220, 220, beacon(+n - 1)),
  'preload/bg_loading1.png': picture(920, 260, logo(460, 130, 148)),
  'preload/bg_loading2.png': words('五位英雄，一手好牌', 60, 'white'),
  'preload/bt_wxdlpng.png': button('green', 420, 112, '登录', 48, 'chat'),
  'preload/bt_ykdl.png': button('blue', 420, 112, '游客登录', 48, 'person'),
  'preload/bt_dl.png': button('gold', 420, 112, '登录', 52),
  'preload/ic_slts.png': picture(
    112,
    144,
    rect(4, 4, 104, 136, 18, '#3FB069') +
      text(56, 48, '18+', 46, '#FFFFFF') +
      rect(12, 84, 88, 46, 10, '#FFFFFF', '') +
      text(56, 107, '适龄提示', 20, '#1D6A48'),
  ),

  'login/ic_yk.png': way('person'),
  'login/ic_sj2.png': way('phone'),
  'login/ic_taptap.png': way('letterT'),
  'login/ic_apple.png': way('letterA'),
  'login/ic_facebook.png': way('letterF'),
  'login/ic_google.png': way('letterG'),
  'login/bt_dlfs.png': picture(128, 128, row(128, 128, 34, '#5A6FD6', '#2F3F9C'), 40),
  'login/img_name.png': picture(160, 88, rect(3, 3, 154, 82, 22, C.well, stroke(C.line, 4)), 30),
  'login/img_gift.png': picture(
    800,
    440,
    field(800, 440, '#FFD25E', C.raised, '#1B2359', C.line) + at(400, 222, ICON.gift, 4.6),
  ),
  'login/tt_title.png': words('登录', 60),

  'agreement/img_yhxy.png': consent(),
  'agreement/img_yhxy{1-14}.png': n => documentPage('agreement', +n, 14),
  'agreement/img_yhxy{1-16}.png': n => documentPage('agreement', +n, 16),
  'agreement/img_yszc{1-13}.png': n => documentPage('privacy', +n, 13),
  'agreement/img_yszc{1-12}.png': n => documentPage('privacy', +n, 12),
  'agreement/tt_title.png': words('用户协议', 52),
  'plonx/comp/bt_sq.png': picture(373, 80, buttonFace(373, 80, 'green') + caption(373, 80, 'green', '授权登录', 38)),
  'plonx/shareImage/share.jpg': picture(
    500,
    400,
    at(-100, -260, nightSea([540, 560, 150], 640)) + at(250, 350, tower(0), 0.8) + logo(250, 60, 62),
  ),
}
