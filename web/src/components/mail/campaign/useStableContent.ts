import { useState } from 'react'
import type { Campaign } from '../../../../../shared/mail/campaign.ts'

/**
 * Returns the same `content` object until `updatedAt` changes, because each new object would render the thumbnail
 * again.
 */
export function useStableContent({ content, updatedAt }: Pick<Campaign, 'content' | 'updatedAt'>): unknown {
  const at = updatedAt?.getTime()
  const [stable, setStable] = useState({ content, at })
  if (stable.at !== at) setStable({ content, at })
  return stable.content
}
