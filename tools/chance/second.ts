export { storage } from '../../src/engine'
export { openAgain } from '../client'
export { tryOut } from './moves'
export { tour } from './ways'
