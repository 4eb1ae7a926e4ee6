import type { ReaderGroup } from '../../net'
import { gifts } from './gifts'
import { invitations } from './invitations'
import { loginRewards } from './loginRewards'
import { privileges } from './privileges'
import { stories } from './stories'

export const readers: ReaderGroup[] = [stories, loginRewards, privileges, invitations, gifts]
