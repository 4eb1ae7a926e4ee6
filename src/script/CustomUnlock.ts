import { Component } from '../engine'

/** Placeholder until the feature locks are written. */
export class CustomUnlock extends Component {
  unlock() {}
}
