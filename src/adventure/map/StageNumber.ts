import { ImageFont } from '../../script/texts/ImageFont'

const DIGITS = Array.from({ length: 10 }, (_, digit) => [digit, `adventure_map/${digit}.png`])
const PICTURES: Record<string, string> = {
  ...Object.fromEntries(DIGITS),
  第: 'adventure_map/img_d.png',
  关: 'adventure_map/img_g.png',
}

/** The number of a stage as lettering, to be placed by the middle of its lower edge. */
export class StageNumber extends ImageFont {
  constructor() {
    super(PICTURES, 'center', 'bottom')
    this.mouseEnabled = false
  }

  show(stage: number) {
    this.text = `第${stage}关`
  }
}
