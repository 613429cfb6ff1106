import { useState } from 'react'
import type { Campaign } from '../../../../../shared/mail/campaign.ts'

/**
 * The e-mail of a record, the same object until somebody writes on it: while it goes out its record changes again and
 * again, and nobody wants it drawn anew for that.
 */
export function useStillContent({ content, updatedAt }: Pick<Campaign, 'content' | 'updatedAt'>): unknown {
  const at = updatedAt?.getTime()
  const [still, setStill] = useState({ content, at })
  if (still.at !== at) setStill({ content, at })
  return still.content
}
