/*
 * Prints three results of benchFight in turn, then ends the process.
 */
import { benchFight } from './fight'
for (let i = 0; i < 3; i++) console.log((await benchFight()).toFixed(2))
process.exit()
