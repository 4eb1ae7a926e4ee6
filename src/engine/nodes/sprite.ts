/*
 * Shows a texture and, over it, a list of drawing commands. Each drawing call adds a command and
 * tells the node that its look has changed; `_look` then hands out the picture together with the
 * list. The same list gives the area that the drawings cover.
 */
import type { Texture } from '../files/texture'
import { around, corners, type Rect } from '../geometry'
import { type Command, type Fill, LOOK, type Look, type PathStep } from '../look'
import { Textured } from './textured'

/** Drawing commands; each draws over those before it. */
class Drawing {
  /**
   * Handed out as it is, not copied, so whoever holds `commands` sees later additions, and `clear`
   * has to empty this array instead of replacing it.
   */
  readonly #commands: Command[] = []
  readonly #changed: () => void

  constructor(changed: () => void) {
    this.#changed = changed
  }

  get commands(): readonly Command[] {
    return this.#commands
  }

  clear(): this {
    this.#commands.length = 0
    this.#changed()
    return this
  }

  rect(x: number, y: number, width: number, height: number, fill: Fill) {
    return this.roundRect(x, y, width, height, 0, fill)
  }

  roundRect(x: number, y: number, width: number, height: number, radius: number, fill: Fill) {
    return this.#put({ kind: 'rect', x, y, width, height, radius, fill })
  }

  circle(x: number, y: number, radius: number, fill: Fill) {
    return this.#put({ kind: 'circle', x, y, radius, fill })
  }

  /** Points are x, y, x, y… */
  line(points: readonly number[], width: number, color: string) {
    return this.#put({ kind: 'line', points, width, color })
  }

  path(steps: readonly PathStep[], fill: Fill) {
    return this.#put({ kind: 'path', steps, fill })
  }

  picture(texture: Texture, x: number, y: number) {
    return this.#put({ kind: 'picture', texture, x, y })
  }

  #put(command: Command): this {
    this.#commands.push(command)
    this.#changed()
    return this
  }
}

/**
 * The box around one command. For a circle at 50, 50 with radius 10 it begins at 40, 40 and is 20
 * wide and high. A rectangle is returned as the command itself, so the result must not be changed.
 */
function extent(command: Command): Rect {
  switch (command.kind) {
    case 'rect':
      return command
    case 'circle': {
      const { x, y, radius } = command
      return { x: x - radius, y: y - radius, width: 2 * radius, height: 2 * radius }
    }
    case 'line': {
      // Even places hold x, and the y of point i is at 2 * i + 1: 0, 0, 10, 5 gives the points 0,
      // 0 and 10, 5.
      const xs = command.points.filter((_, i) => i % 2 === 0)
      return around(xs.map((x, i) => ({ x, y: command.points[2 * i + 1] })))
    }
    case 'path': {
      const places = command.steps.map(step => Object.values(step)[0] as readonly number[])
      return around(places.map(([x, y]) => ({ x, y })))
    }
    case 'picture':
      return { x: command.x, y: command.y, width: command.texture.width, height: command.texture.height }
  }
}

/** Shows a texture, with drawings over it. */
export class Sprite extends Textured {
  /** Drawings do not count for the node's size. */
  readonly draw = new Drawing(() => this._touch(LOOK))

  /**
   * A class that overrides only the setter would hide the inherited getter, so both are needed.
   */
  override get texture(): Texture | undefined {
    return super.texture
  }
  /** A texture, or a path that the loader knows. */
  override set texture(value: Texture | string | undefined) {
    this._show(value)
  }

  get textureUrl() {
    return this.path
  }

  /**
   * Covers the drawings alone, without the texture; undefined while there are none.
   */
  protected override drawnArea() {
    const { commands } = this.draw
    return commands.length ? around(commands.flatMap(command => corners(extent(command)))) : undefined
  }

  override _look(): Look | undefined {
    const { texture, width, height } = this
    // The size is that of the node, not of the texture. Without a texture the drawings are still
    // shown.
    return { picture: texture && { texture, width, height }, drawing: this.draw.commands }
  }
}
