/*
 * Turns the engine's filter descriptions into Pixi filters that the painter puts on a node's view.
 * Grey and single-colour filters become colour matrices, while a glow gets a fragment shader of
 * its own. Each description is read once, when its effect is made, so later changes to its fields
 * don't reach the screen.
 */
import { Color, ColorMatrixFilter, defaultFilterVert, GlProgram, Filter as PixiFilter, UniformGroup } from 'pixi.js'
import type { Filter } from '../filters'
import { css } from './color'

/** What is greyed out is darker, too: some eyes see little difference between a colour and its grey. */
const GRAY_LIGHT = 0.72

/**
 * Keyed by the filter object itself: two equal descriptions get two effects, and an entry doesn't
 * keep its filter alive.
 */
const effects = new WeakMap<Filter, PixiFilter>()

/** One effect for each filter, however many nodes share it. */
export function effectOf(filter: Filter): PixiFilter {
  const known = effects.get(filter)
  if (known) return known
  const effect = make(filter)
  effects.set(filter, effect)
  return effect
}

function make(filter: Filter): PixiFilter {
  if (filter.kind === 'glow') return glow(filter.color, filter.strength)
  const effect = new ColorMatrixFilter()
  if (filter.kind === 'gray') {
    const [r, g, b] = [0.299, 0.587, 0.114].map(share => share * GRAY_LIGHT)
    // Each row holds the shares of red, green, blue and alpha, then an offset. White comes out as
    // 0.72 in all three colours; alpha stays.
    effect.matrix = [r, g, b, 0, 0, r, g, b, 0, 0, r, g, b, 0, 0, 0, 0, 0, 1, 0]
  } else {
    const [r, g, b] = new Color(css(filter.color)).toArray()
    // The colour sits in the offsets and the picture's own is multiplied by 0, so only its shape
    // remains.
    effect.matrix = [0, 0, 0, 0, r, 0, 0, 0, 0, g, 0, 0, 0, 0, b, 0, 0, 0, 1, 0]
  }
  return effect
}

/** Lights up each point by how much is drawn in rings around it. */
const GLOW = `
in vec2 vTextureCoord;
out vec4 finalColor;
uniform sampler2D uTexture;
uniform highp vec4 uInputSize;
uniform vec4 uInputClamp;
uniform vec3 uColor;
uniform float uStrength;

void main() {
  float light = 0.0;
  for (float ring = 1.0; ring <= 4.0; ring++) {
    for (float turn = 0.0; turn < 12.0; turn++) {
      float angle = (turn + ring * 0.5) * 0.5235988;
      vec2 at = vTextureCoord + vec2(cos(angle), sin(angle)) * uInputSize.zw * uStrength * ring * 0.25;
      light += texture(uTexture, clamp(at, uInputClamp.xy, uInputClamp.zw)).a * (5.0 - ring);
    }
  }
  vec4 own = texture(uTexture, vTextureCoord);
  float glow = min(light / 48.0, 1.0) * (1.0 - own.a);
  finalColor = own + vec4(uColor, 1.0) * glow;
}`

/**
 * The outermost ring lies `strength` away, hence the equal padding, without which the glow would
 * be cut off. A fully covered innermost ring alone gives 12 × 4 = 48, already full light.
 */
function glow(color: string, strength: number) {
  const [r, g, b] = new Color(css(color)).toArray()
  return new PixiFilter({
    glProgram: GlProgram.from({ vertex: defaultFilterVert, fragment: GLOW, name: 'glow' }),
    resources: {
      glow: new UniformGroup({
        uColor: { value: new Float32Array([r, g, b]), type: 'vec3<f32>' },
        uStrength: { value: strength, type: 'f32' },
      }),
    },
    padding: strength,
  })
}
