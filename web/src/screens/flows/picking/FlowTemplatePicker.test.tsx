/*
 * Renders the template picker with different channels and checks which cards appear, what their
 * sample conversations say and what a click reports. Cards are found by their accessible name,
 * which is the title alone.
 */
import { cleanup, fireEvent, render, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import type { Channel } from '../../../../../shared/channels/channelHealth.ts'
import { starterCommentFlow } from '../../../../../shared/workspaces/starters/commentFlow.ts'
import '../../../i18n/flowTexts.ts'
import { LocaleProvider } from '../../../i18n/LocaleProvider.tsx'
import { translate } from '../../../i18n/messages.ts'
import type { T } from '../../../i18n/useT.ts'
import { FlowTemplatePicker } from './FlowTemplatePicker.tsx'

afterEach(cleanup)

/**
 * Swedish for the customers while the interface is English, so a text from the wrong translator
 * would be noticed.
 */
const customerT: T = (key, variables) => translate('sv', key, variables)

function show(channels: Channel[]) {
  const onPick = vi.fn()
  const preset = starterCommentFlow('salon', 'en')
  render(
    <LocaleProvider>
      <FlowTemplatePicker onPick={onPick} channels={channels} preset={preset} customerT={customerT} />
    </LocaleProvider>,
  )
  return onPick
}

test('a card shows how the conversation begins, and picks its template', () => {
  const onPick = show([{ id: 'c1', platform: 'facebook', status: 'expired' }])
  // An expired account still counts as an account, so no card is hidden.
  expect(screen.getAllByRole('button')).toHaveLength(7)
  const card = screen.getByRole('button', { name: 'Answer messages' })
  // The text runs together without spaces: the keyword in lower case, the opening, the link text
  // with a sample link in it, then the title.
  expect(card.textContent).toMatch(/^bookHi! Would you like the link to book a time\?.*: \S+\/l\/\w+Answer/)
  const mentions = screen.getByRole('button', { name: 'Answer mentions' })
  expect(mentions.textContent).toContain(customerT('flows.tpl.mentionThanks'))
  fireEvent.click(card)
  expect(onPick).toHaveBeenCalledWith('dm_keyword')
})

test('templates that need an account are hidden until there is one', () => {
  show([
    { id: 'c1', platform: 'instagram', status: 'disconnected' },
    { id: 'c2', platform: 'tiktok' },
  ])
  // Neither a disconnected account nor this TikTok channel counts, so the three templates that
  // need an account are missing: 7 - 3 = 4.
  expect(screen.getAllByRole('button').map((card) => card.getAttribute('aria-labelledby'))).toHaveLength(4)
  expect(screen.queryByRole('button', { name: 'Ask for a review' })).toBeNull()
})
