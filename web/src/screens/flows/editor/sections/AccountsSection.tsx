/*
 * Lets the member choose the accounts an auto-reply works for. The list combines the accounts
 * available now with those the draft uses or used when the section was opened, so a disconnected
 * account stays visible with a hint. A reference link belongs to exactly one account and gets
 * radio buttons, while other triggers allow several.
 */
import { useState } from 'react'
import { platformNameOf } from '../../../../../../shared/channels/platform.ts'
import { Check } from '../../../../components/forms/Check.tsx'
import { BrandMark } from '../../../../components/ui/BrandMark.tsx'
import { useT } from '../../../../i18n/useT.ts'
import type { SectionProps } from './sectionProps.ts'

export function AccountsSection({ draft, change, context }: SectionProps) {
  const { t } = useT()
  const isLink = draft.triggerType === 'ref_link'
  const { channelIds } = draft
  const { accounts, channels } = context
  // Lets the member tick a disconnected account again after unticking it.
  const [initialIds] = useState(channelIds)
  const availableIds = accounts.map(({ id }) => id)
  // The set removes duplicates and keeps the order, with available accounts first. With a and b
  // available and b and c chosen at the start, the list is a, b, c, and c remains after it is
  // unticked.
  const shownIds = [...new Set([...availableIds, ...initialIds, ...channelIds])]

  // The editor shows `NoAccountsMessage` instead.
  if (shownIds.length === 0) return null

  function pick(id: string, isOn: boolean) {
    // A radio choice replaces the whole list, so at most one account is left.
    if (isLink) change({ channelIds: [id] })
    else change({ channelIds: isOn ? [...channelIds, id] : channelIds.filter((other) => other !== id) })
  }

  return (
    <fieldset className="bm-group bm-flow-accounts">
      <legend className="bm-sr-only">{t('flows.step.accounts')}</legend>
      {shownIds.map((id) => {
        // An account missing from `channels` has neither name nor handle and is labelled with its
        // id.
        const { platform = '', name, handle } = channels.find((channel) => channel.id === id) ?? {}
        return (
          <Check
            key={id}
            name="flow-account"
            radio={isLink}
            hint={!availableIds.includes(id) && t('channels.notConnected')}
            checked={channelIds.includes(id)}
            onChange={(isOn) => pick(id, isOn)}
          >
            <span className="bm-flow-account">
              <BrandMark brand={platform} shape="pill" size={22} title={platformNameOf(platform)} />
              {name || handle || id}
            </span>
          </Check>
        )
      })}
      {accounts.length > 0 && (
        <p className="bm-hint">{t(isLink ? 'flows.accounts.one' : 'flows.accounts.hint')}</p>
      )}
    </fieldset>
  )
}
