import { textsOf } from '../../shared/stored.ts'
import type { RecordServices } from '../services.ts'
import { behaviourPath } from './behaviour.ts'

/** Rights that a platform can deny although the account is connected. */
type Right = 'chatMenu' | 'boards'

/** Whether the right was taken away at /local/channels. */
export function isDenied(
  { records }: RecordServices,
  wsId: string,
  channelId: string,
  right: Right,
): boolean {
  return textsOf(records.get(behaviourPath(`workspaces/${wsId}`, channelId))?.denied).includes(right)
}
