import { expect, test } from 'vitest'
import { normalizeMail } from '../../../../../shared/mail/document/normalizeMail.ts'
import { MAIL_RULES, type MailEdit } from './mergeMail.ts'

/** Builds an e-mail: "a:Hej b:Då" are two texts with the ids a and b. */
const editOf = (texts: string): MailEdit => ({
  name: '',
  content: normalizeMail({
    blocks: texts
      .split(' ')
      .filter(Boolean)
      .map((entry) => {
        const [id = '', t] = entry.split(':')
        return { id: `text${id}`, type: 'heading', runs: [{ t }] }
      }),
  }),
})

const told = ({ content }: MailEdit) =>
  content.blocks
    .map(
      (block) =>
        `${block.id.slice(4)}:${block.type === 'heading' && block.runs.map((run) => 't' in run && run.t)}`,
    )
    .join(' ')

const START = 'a:1 b:2 c:3'

test.each([
  ['different blocks', 'a:x b:2 c:3', 'a:1 b:y c:3', 'a:x b:y c:3', false],
  ['the same block', 'a:x b:2 c:3', 'a:y b:2 c:3', 'a:x b:2 c:3', true],
  ['a new block on each side', `${START} d:4`, `e:5 ${START}`, `e:5 ${START} d:4`, false],
  ['a block that others have deleted is still written on', 'a:1 b:x c:3', 'a:1 c:3', 'a:1 b:x c:3', true],
  ['a deleted block that others have written on', 'a:1 c:3', 'a:1 b:y c:3', 'a:1 b:y c:3', true],
  ['another order, and another text', 'c:3 a:1 b:2', 'a:1 b:y c:3', 'c:3 a:1 b:y', false],
  ['nothing of local', START, 'b:y', 'b:y', false],
])('two people change %s', (_name, local, remote, merged, hasConflict) => {
  const versions = [editOf(START), editOf(local), editOf(remote)] as const
  expect(told(MAIL_RULES.merge(...versions))).toBe(merged)
  expect(MAIL_RULES.hasConflict(...versions)).toBe(hasConflict)
})

test('a text and its look come together, and two texts do not', () => {
  const mail = (t: string, looks: object = {}) => ({
    name: '',
    content: normalizeMail({ blocks: [{ id: 'text1', type: 'text', paras: [{ runs: [{ t }] }], ...looks }] }),
  })
  const versions = [mail('Hej'), mail('Hej alla'), mail('Hej', { align: 'center' })] as const
  expect(MAIL_RULES.merge(...versions)).toEqual(mail('Hej alla', { align: 'center' }))
  expect(MAIL_RULES.hasConflict(...versions)).toBe(false)
  expect(MAIL_RULES.hasConflict(mail('Hej'), mail('Hej alla'), mail('Hej då', { align: 'center' }))).toBe(
    true,
  )
})

test('columns are no single place: texts in them come together too, also where one is moved into them', () => {
  const mail = (left: string, right: string, moved: 'top' | 'left', text = 'Ett') => {
    const heading = (id: string, t: string) => ({ id, type: 'heading', runs: [{ t }] })
    const own = heading('textm', text)
    const inside = [heading('textl', left), ...(moved === 'left' ? [own] : [])]
    const columns = {
      id: 'cols1',
      type: 'columns',
      cols: [{ blocks: inside }, { blocks: [heading('textr', right)] }],
    }
    return { name: '', content: normalizeMail({ blocks: [...(moved === 'top' ? [own] : []), columns] }) }
  }
  const start = mail('L', 'R', 'top')
  expect(MAIL_RULES.merge(start, mail('L mitt', 'R', 'top'), mail('L', 'R ditt', 'top'))).toEqual(
    mail('L mitt', 'R ditt', 'top'),
  )
  for (const [local, remote] of [
    [mail('L', 'R', 'left'), mail('L', 'R', 'top', 'Ett till')],
    [mail('L', 'R', 'top', 'Ett till'), mail('L', 'R', 'left')],
  ] as const)
    expect(MAIL_RULES.merge(start, local, remote)).toEqual(mail('L', 'R', 'left', 'Ett till'))
})

test('what two people put into one column together, and finds no room there, stands below it', () => {
  const columns = (...ids: string[]) => {
    const blocks = ids.map((id) => ({ id: `text${id}`, type: 'heading', runs: [{ t: id }] }))
    return {
      name: '',
      content: normalizeMail({ blocks: [{ id: 'cols1', type: 'columns', cols: [{ blocks }] }] }),
    }
  }
  const five = ['a', 'b', 'c', 'd', 'e']
  const { content } = MAIL_RULES.merge(columns(...five), columns(...five, 'x'), columns(...five, 'y'))
  expect(content.blocks.map(({ id }) => id)).toEqual(['cols1', expect.stringMatching(/^text[xy]$/)])
  expect(normalizeMail(content)).toEqual(content)
})
