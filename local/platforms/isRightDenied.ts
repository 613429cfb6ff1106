import { parseTexts } from '../../shared/stored.ts'
import type { RecordServices } from '../services.ts'
import { behaviourPath } from './behaviour.ts'

type Right = 'chatMenu' | 'boards'

/** Whether the simulated platform refuses a connected account this right. Testers choose that at /local/channels. */
export function isRightDenied(
  { records }: RecordServices,
  wsId: string,
  channelId: string,
  right: Right,
): boolean {
  return parseTexts(records.get(behaviourPath(`workspaces/${wsId}`, channelId))?.denied).includes(right)
}
