/*
 * Writes the assistant's answer out of help sections. `findHelp` picks the section; from there the
 * answer takes one of four forms: the section itself, the nearest section with examples, only
 * examples, or the whole help page of the screen for people whose language the help lacks. The
 * role decides whether the person gets links or is told whom to ask, and the counts add sentences
 * about the state of the workspace. Nothing is kept between calls.
 */
import type { AssistantAnswer, AssistantLink } from '../../../shared/assistant/operations.ts'
import type { MainLanguage } from '../../../shared/locales.ts'
import { mayEdit, type WorkspaceRole } from '../../../shared/workspaces/roles.ts'
import type { HelpSection, HelpTopic, WorkspaceState } from '../../platforms/site/help/helpTopic.ts'
import { HELP_TOPICS } from '../../platforms/site/help/helpTopics.ts'
import { type HelpScreen, SCREENS } from '../../platforms/site/help/screens.ts'
import { extractWordStems } from './extractWordStems.ts'
import { findHelp } from './findHelp.ts'

export interface Asker {
  lang: MainLanguage
  /** The person's screens are in a language that the help doesn't have. */
  hasOtherLanguage: boolean
  role: WorkspaceRole
  /** The first part of the path after the workspace's id, such as "queue". */
  screen: string
  /**
   * How many channels, auto-replies and failed posts the workspace has. Undefined until the client has loaded the
   * number.
   */
  counts: Record<WorkspaceState, number | undefined>
}

/**
 * The keys `editor` and `owner` are also the values of a section's `role`, and the inherited keys
 * are those of its `checks`. Both are looked up here directly, so they must keep the same names.
 */
interface Texts extends Record<WorkspaceState, string> {
  source: string
  editor: string
  owner: string
  nothing: string
  nearest: string
  examples: string
}

const TEXTS: Record<MainLanguage, Texts> = {
  en: {
    source: 'From the help pages of this local copy.',
    editor:
      'An editor or the owner of the workspace takes care of this, so ask one of them. This is how it works:',
    owner: 'The owner of the workspace takes care of this, so ask them. This is how it works:',
    channels: 'No channel is connected here yet, so begin with that.',
    flows: 'This workspace has no auto-reply yet.',
    failedPosts: 'Right now there are posts that did not go out.',
    nothing: 'I found nothing about that in the help.',
    nearest: 'I found no sure answer to that in the help. The nearest is this:',
    examples: 'On this screen you can ask me, for example:',
  },
  sv: {
    source: 'Ur hjälpen i den här lokala kopian.',
    editor:
      'En redaktör eller arbetsytans ägare tar hand om det här, så fråga någon av dem. Så här går det till:',
    owner: 'Arbetsytans ägare tar hand om det här, så fråga ägaren. Så här går det till:',
    channels: 'Ingen kanal är ansluten här än, så börja med det.',
    flows: 'Den här arbetsytan har inget autosvar än.',
    failedPosts: 'Just nu finns det inlägg som inte gick ut.',
    nothing: 'Jag hittade inget om det i hjälpen.',
    nearest: 'Jag hittade inget säkert svar på det i hjälpen. Det här ligger närmast:',
    examples: 'På den här sidan kan du till exempel fråga:',
  },
}

/**
 * When a state holds, and the screen where people can do something about it. A count of undefined
 * makes none of them hold: it isn't equal to 0, and for failed posts it counts as 0.
 */
const WORKSPACE_STATES: Record<WorkspaceState, { applies(count?: number): boolean; screen: HelpScreen }> = {
  channels: { applies: (count) => count === 0, screen: 'channels' },
  flows: { applies: (count) => count === 0, screen: 'flows/new' },
  failedPosts: { applies: (count = 0) => count > 0, screen: 'queue' },
}

/** `before` is the previous question. It shows what "it" means in a question such as "And how do I stop it?". */
export function buildHelpAnswer(question: string, before: string, asker: Asker): AssistantAnswer {
  const texts = TEXTS[asker.lang]
  const found = findHelp(question, before, asker.screen)
  // Examples or a nearest match would be of little use in a language that the person may not read
  // well, so the page of the screen replaces them. A clear answer still goes through the normal
  // path below.
  if (asker.hasOtherLanguage && !found?.isAnswer) {
    return { answer: joinParagraphs(...formatTopic(asker), texts.source), links: [] }
  }
  const examples = [texts.examples, ...suggestQuestions(asker).map((one) => `- ${one}`)].join('\n')
  if (!found) {
    // If a message has only stop words, such as "Thanks!", it asked for nothing, so it would be
    // odd to say that nothing was found. `joinParagraphs` drops the empty text.
    const nothing = extractWordStems(question).size > 0 ? texts.nothing : ''
    return { answer: joinParagraphs(nothing, examples, texts.source), links: [] }
  }
  const { text, links } = formatSection(found.section, asker)
  // The answer repeats the question from the help, so that people notice if their own was misunderstood.
  const understood = found.section[asker.lang].question
  const isSameQuestion = normalizeQuestion(understood) === normalizeQuestion(question)
  const answer = found.isAnswer
    ? joinParagraphs(isSameQuestion ? '' : understood, text, texts.source)
    : joinParagraphs(texts.nearest, understood, text, examples, texts.source)
  return { answer, links }
}

const normalizeQuestion = (text: string): string => text.toLowerCase().replace(/[\s?.!]+$/, '')

/**
 * Leaves out empty texts, so that callers can pass '' for a part that doesn't apply without
 * causing a gap.
 */
const joinParagraphs = (...texts: string[]): string => texts.filter(Boolean).join('\n\n')

/**
 * A section without a role is for everybody, and the owner may do everything. A section for
 * editors is open to any role that may edit, one for the owner to no other role.
 */
const isAllowed = ({ role }: Asker, section: HelpSection): boolean =>
  !section.role || role === 'owner' || (section.role === 'editor' && mayEdit(role))

/**
 * Removes the asterisks and backticks of the help's markup, so "**Posts**" becomes "Posts".
 */
const plainAnswerOf = (section: HelpSection, { lang }: Asker): string =>
  section[lang].answer.replace(/[*`]/g, '')

/** The help page of the screen. */
function formatTopic(asker: Asker): string[] {
  // Only the first topic counts, even if several list the screen. For a screen without a topic,
  // that is the first topic of the whole help.
  const [topic] = listScreenTopics(asker)
  return (topic?.sections ?? []).map(
    (section) => `${section[asker.lang].question}\n${plainAnswerOf(section, asker)}`,
  )
}

function formatSection(section: HelpSection, asker: Asker): { text: string; links: AssistantLink[] } {
  const texts = TEXTS[asker.lang]
  const answer = plainAnswerOf(section, asker)
  // People who may not do this still get to read how it works, but no links, and nothing about the
  // state of the workspace.
  if (section.role && !isAllowed(asker, section))
    return { text: `${texts[section.role]}\n${answer}`, links: [] }

  // Only the states that the section names in `checks` are looked at, so an answer about
  // passwords, say, needn't mention missing channels.
  const currentStates = (section.checks ?? []).filter((one) =>
    WORKSPACE_STATES[one].applies(asker.counts[one]),
  )
  // The states' screens go first, and the set below keeps the first of any duplicates. With no
  // channels and a section that leads to "channels" too, there is one link to it, at the top.
  const screens = [...currentStates.map((one) => WORKSPACE_STATES[one].screen), ...(section.leadsTo ?? [])]
  return {
    text: joinParagraphs(currentStates.map((one) => texts[one]).join(' '), answer),
    links: [...new Set(screens)].map((screen) => ({ screen, label: SCREENS[screen][asker.lang] })),
  }
}

const MAX_EXAMPLES = 3

/** All topics if there is none about the screen. */
function listScreenTopics({ screen }: Asker): HelpTopic[] {
  const topics = Object.values(HELP_TOPICS)
  const screenTopics = topics.filter(({ screens }) => screens.includes(screen))
  return screenTopics.length > 0 ? screenTopics : topics
}

/**
 * Sections are filtered by role before the first three are taken. The other way round, a viewer
 * could get fewer than three examples, or none, although later sections would do.
 */
function suggestQuestions(asker: Asker): string[] {
  return listScreenTopics(asker)
    .flatMap((topic) => topic.sections)
    .filter((section) => isAllowed(asker, section))
    .slice(0, MAX_EXAMPLES)
    .map((section) => section[asker.lang].question)
}
