import { config, version } from './config'

/** Full address of a skeleton file or its picture; only test builds stamp it. */
export const allUrl = (path: string) => config.headUrl + path + (config.online ? '' : version.cacheRes)
