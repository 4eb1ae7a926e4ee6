export { storage } from '../../src/engine'
export { openAgain } from '../client'
export { tour } from './ways'
