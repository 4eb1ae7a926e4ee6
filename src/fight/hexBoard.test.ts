/*
 * Pins the geometry of the board to fixed numbers: cell centres, the mirrored view, directions and
 * the bend of a flight. The last test builds on mesh to place drop points and asks CellMarkers
 * which cell each belongs to.
 */
import { beforeEach, expect, test } from 'vitest'
import { LanguageUtils } from '../data/LanguageUtils'
import { DisplayNode, stage } from '../engine'
import { startHeadless } from '../engine/headless'
import { CellMarkers } from './CellMarkers'
import { beziarPoint, direction } from './geometry'
import { mesh, transformPosition } from './hexBoard'

beforeEach(() => {
  startHeadless()
  LanguageUtils.language = LanguageUtils.CHINESE
})

test('every other row of cells is shifted by half a cell', () => {
  const centre = (x: number, y: number) => Object.values(mesh(x, y) ?? {}).map(value => Math.round(value * 10) / 10)
  // Row 13 is odd and starts half a cell further left: 83.1 + 5 * 167.2 gives 918.8. Column 7 and
  // row 14 have no centre.
  expect([centre(5, 13), centre(6, 0), centre(7, 0), centre(2, 14)]).toEqual([[918.8, 1429.1], [1169.1, 349.1], [], []])
  // The column is random here, so only y can be compared.
  expect(mesh(-1, 3)?.y).toBe(mesh(0, 3)?.y)
  expect(mesh()).toBeDefined()
})

test.each([
  [0, 0, 5, 13],
  [5, 13, 0, 0],
  [2, 7, 3, 6],
])('the cell %i, %i is %i, %i from the other side', (x, y, mirroredX, mirroredY) => {
  expect(transformPosition(x, y)).toEqual({ x: mirroredX, y: mirroredY })
})

test.each([
  [10, 40, 'down'],
  [10, 0, 'up'],
  [11, 0, 'right'],
  [9, 40, 'left'],
  [10, 10, undefined],
])('the way to %i, %i leads %s', (x, y, way) => {
  expect(direction({ x: 10, y: 10 }, { x, y })).toBe(way)
})

test.each([
  [100, 0, 0, 50, 0],
  [100, 0, 60, 50, 86.603],
  [100, 0, -60, 50, -86.603],
  [0, 100, 60, -86.603, 50],
])('a flight to %i, %i bent by %i degrees passes %d, %d', (toX, toY, angle, x, y) => {
  // The sideways shift is half the distance times the tangent of the angle: 50 * 1.732 = 86.603.
  const point = beziarPoint({ x: 0, y: 0 }, { x: toX, y: toY }, angle)
  expect([point.x, point.y]).toEqual([expect.closeTo(x, 3), expect.closeTo(y, 3)])
})

test('a dropped hero lands on the last marked cell in reach', () => {
  const board = stage.add(new DisplayNode())
  board.x = 30
  const markers = new CellMarkers(board)
  const cells = [{ x: 0, y: 9 }, { x: 0, y: 10 }, undefined, { x: 9, y: 9 }, { x: 3, y: 11 }]
  const at = (x: number, y: number, away: number) => {
    const centre = mesh(x, y) ?? { x: 0, y: 0 }
    // The 30 makes up for board.x, since mesh knows nothing of the board's offset.
    return markers.getMovePosition({ x: centre.x + 30, y: centre.y + away })
  }
  markers.showArea(cells)
  // The undefined entry and column 9 get no marker, yet they still count in the indexes returned
  // below.
  expect(board.children).toHaveLength(3)
  // The second point is 50 from cell 0, 9 and about 89 from 0, 10, so the later index wins.
  expect([at(0, 9, 0), at(0, 9, 50), at(3, 11, 90), at(3, 11, 91)]).toEqual([0, 1, 4, -1])
  markers.twinkleShadows(cells, 1)
  expect([board.children.length, at(0, 10, 0), at(3, 11, 0)]).toEqual([1, 1, -1])
  markers.clearShadows()
  expect(board.children).toEqual([])
})
