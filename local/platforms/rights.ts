import { textsOf } from '../../shared/stored.ts'
import type { RecordServices } from '../services.ts'
import { behaviourPath } from './behaviour.ts'

/** What a platform can keep from Brindlemark although the account is connected. */
type Right = 'chatMenu' | 'boards'

/** Whether somebody took the right away at /local/channels. */
export function isDenied(
  { records }: RecordServices,
  wsId: string,
  channelId: string,
  right: Right,
): boolean {
  return textsOf(records.get(behaviourPath(`workspaces/${wsId}`, channelId))?.denied).includes(right)
}
