/*
 * Renders the whole preview for a draft and compares its lines of text, from top to bottom, with
 * the expected conversation. `linesOf` builds the draft from a template plus changes and reads the
 * lines back from the page. The tests cover the forms a link can take, the sample link of a new
 * auto-reply, and the wording of advanced steps.
 */
import { cleanup, render } from '@testing-library/react'
import { afterEach, describe, expect, test } from 'vitest'
import type { FlowForm } from '../../../../data/flows/flowForm.ts'
import type { FlowSection } from '../../../../data/flows/flowTemplates.ts'
import { newFlowForm } from '../../../../data/flows/newFlowForm.ts'
import { newFlowRule } from '../../../../data/flows/newFlowStep.ts'
import '../../../../i18n/flowTexts.ts'
import { LocaleProvider } from '../../../../i18n/LocaleProvider.tsx'
import { translate } from '../../../../i18n/messages.ts'
import type { T } from '../../../../i18n/useT.ts'
import { FlowPreview } from './FlowPreview.tsx'

afterEach(cleanup)

/**
 * Fixed to English. It fills the new forms, serves as `customerT` and builds most of the expected
 * texts, so these follow the message catalogue when a wording changes.
 */
const t: T = (key, variables) => translate('en', key, variables)
/**
 * Only `t1` and `visits` can be resolved to a name. The tag `gone`, used further down, is left out
 * on purpose to show the fallback to the id.
 */
const names = {
  tags: [{ id: 't1', name: 'VIP', folder: '', color: 'green' as const }],
  segments: [],
  fieldDefs: [{ id: 'visits', label: 'Number of visits', type: 'number' as const }],
}

/**
 * The changes replace whole top-level fields of the draft. A nested field such as `link` must
 * therefore be passed complete, which is why the cases spread a full `link` object.
 */
function linesOf(template: string, changes: Partial<FlowForm>, active: FlowSection = 'link') {
  const draft = { ...newFlowForm(template, t), ...changes }
  const { container } = render(
    <LocaleProvider>
      <FlowPreview draft={draft} active={active} accountName="saga" customerT={t} {...names} />
    </LocaleProvider>,
  )
  // Matches paragraphs, buttons and story labels inside the chat, in document order. The link
  // token sits inside a paragraph, so it is part of that line's text and not a line of its own.
  const lines = container.querySelectorAll('section :is(p, .bm-preview-button, .bm-preview-story)')
  return Array.from(lines, ({ textContent }) => textContent)
}

const form = newFlowForm('dm_keyword', t)
/**
 * The blank button is deliberate: it appears as "…" in the case without a link.
 */
const opening = { on: true, text: 'Want it?', button: '' }
const noOpening = { ...opening, on: false }
const link = { ...form.link, text: 'Here: {link} Bye', url: 'https://a.se' }
const SHORT = t('flows.preview.link')

describe('the preview shows the conversation as the customer sees it', () => {
  // Each row holds a name, the changes to the draft and the expected lines. The first line is the
  // customer's message from the trigger. A link without a placeholder goes on a new line after the
  // text, and a removed placeholder leaves a single space, as in "Here: Bye".
  test.each<[string, Partial<FlowForm>, string[]]>([
    ['with a placeholder for the link', { opening: noOpening, link }, ['price', `Here: ${SHORT} Bye`]],
    [
      'with a link but no placeholder',
      { opening: noOpening, link: { ...link, text: 'Here' } },
      ['price', `Here\n${SHORT}`],
    ],
    [
      'with the link as a button',
      { opening: noOpening, link: { ...link, asButton: true, button: 'Open' } },
      ['price', 'Here: Bye', 'Open'],
    ],
    [
      'without a link',
      { opening, link: { ...link, url: ' ' } },
      ['price', 'Want it?', '…', t('flows.preview.tap'), 'Here: Bye'],
    ],
    [
      'before anything is written',
      { opening: noOpening, link: { ...link, text: '' } },
      ['price', t('flows.preview.empty')],
    ],
    [
      'for any word',
      { matchAny: true, opening: noOpening, link },
      [t('flows.preview.anyWord'), `Here: ${SHORT} Bye`],
    ],
  ])('%s', (_, changes, lines) => {
    expect(linesOf('dm_keyword', { keywords: ['price'], ...changes })).toEqual(lines)
  })
})

test('a new auto-reply shows a sample link before the URL is entered', () => {
  // The active section must not be `link`, the default of `linesOf`, because the sample link is
  // hidden while that section is edited.
  expect(linesOf('comment_to_dm', {}, 'post').join()).toContain(SHORT)
})

test('advanced steps are described, with their jumps', () => {
  const lines = linesOf('default_reply', {
    extraSteps: [
      {
        type: 'condition',
        all: true,
        rules: [{ ...newFlowRule(), tagId: 't1' }, newFlowRule(), newFlowRule()],
        yes: 0,
        no: -1,
      },
      {
        type: 'condition',
        all: true,
        rules: [{ ...newFlowRule(), kind: 'field', key: 'visits', value: 0 }],
        yes: null,
        no: 1,
      },
      {
        type: 'question',
        text: 'Again?',
        key: 'again',
        answer: 'yesno',
        invalidText: '',
        yesLabel: '',
        noLabel: 'Never',
      },
      { type: 'addTag', tagIds: ['t1', 'gone'] },
    ],
  })
  // The first three lines precede the advanced steps. Three rules are shortened to the first one
  // "+2". The targets 0 and 1 read as steps 1 and 2, -1 as a stop and null as the next step. The
  // value 0 must be shown and not treated as missing. The question has no number but still takes
  // the third position, so the tag step is number 4.
  expect(lines.slice(3)).toEqual([
    'Step 1: If Tag is VIP +2: Step 1. Otherwise: Stop here',
    'Step 2: If Number of visits is 0: Next step. Otherwise: Step 2',
    'Again?',
    'Yes',
    'Never',
    'Step 4: Is tagged VIP, gone',
  ])
})
