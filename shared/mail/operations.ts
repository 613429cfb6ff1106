import type { Attempt, EmptyAnswer, InWorkspace } from '../arguments.ts'
import type { MailDocument } from './document/mailDocument.ts'
import type { FormSettings } from './mailForm.ts'
import type { SenderFields } from './mailSender.ts'
import type { SequenceAction, SequencePlan } from './mailSequences.ts'

export interface MailOperations {
  /** Answers with the address of a copy that e-mails can show for as long as anybody reads them. */
  ensureMailImage(argument: InWorkspace & { mediaId: string }): { src: string }

  aiEditMail(argument: InWorkspace & MailEdit): EditedMail
  aiDraftMail(argument: InWorkspace & MailBrief): {
    content: MailDocument
    rationale: string
    costUsd: number
  }
  aiRewriteMailText(argument: InWorkspace & MailRewrite): { text: string; costUsd: number }
  /** One of the two says what the e-mail is about. */
  aiSubjectIdeas(argument: InWorkspace & { brief?: string; text?: string }): {
    ideas: SubjectIdea[]
    costUsd: number
  }

  /** Answers with the line that people see as the sender. */
  saveMailSender(argument: InWorkspace & SenderFields): { from: string }

  /** When this or another operation on the domain is refused, `details.code` says why. */
  addMailDomain(argument: InWorkspace & { domain: string; localPart: string }): void
  checkMailDomain(argument: InWorkspace): void
  /** Changes what stands before the "@". */
  setMailDomainAddress(argument: InWorkspace & { localPart: string }): void
  removeMailDomain(argument: InWorkspace): void
  /** Mails the records and how to add them to whoever looks after the domain. */
  sendMailDomainSteps(argument: InWorkspace & { to: string }): void

  campaignSendInfo(argument: InWorkspace & ToGroup): SendInfo
  /** `when` is in milliseconds. */
  scheduleCampaign(argument: OfCampaign & ToGroup & { when: 'now' | number }): void
  /** It becomes a draft again. */
  unscheduleCampaign(argument: OfCampaign): void
  pauseCampaign(argument: OfCampaign): void
  resumeCampaign(argument: OfCampaign): void
  cancelCampaign(argument: OfCampaign): void
  /** Answers with the address that the test goes to. */
  sendTestMail(argument: OfCampaign): { to: string }
  /** The new numbers come with the record.  */
  refreshCampaignReport(argument: OfCampaign): EmptyAnswer
  /** Changes where a link leads in an e-mail that has gone out. No warnings: the new page was looked at, and works. */
  editCampaignLink(argument: OfCampaign & { key: string; url: string }): { warnings?: string[] }

  /** Changes the automation `sequenceId`. Without that, it makes a new one, once for each `attemptId`. */
  saveMailSequence(
    argument: InWorkspace &
      Partial<Attempt> & { sequenceId?: string; sequence: SequencePlan; mails: StepMails },
  ): { sequenceId: string }
  setMailSequenceStatus(argument: OfSequence & { action: SequenceAction }): void
  deleteMailSequence(argument: OfSequence): void
  /** Answers with the id of its first e-mail. */
  createFormWelcome(argument: OfForm & { content: MailDocument; name: string }): { mailId?: string }

  createMailForm(
    argument: InWorkspace & Attempt & { settings: Partial<FormSettings> & Pick<FormSettings, 'name'> },
  ): { formId: string }
  /** Writes the given settings alone. */
  updateMailForm(argument: OfForm & { settings: Partial<FormSettings> & { enabled?: boolean } }): void
  deleteMailForm(argument: OfForm): void
}

export interface OfCampaign extends InWorkspace {
  campaignId: string
}

interface OfSequence extends InWorkspace {
  sequenceId: string
}

export interface OfForm extends InWorkspace {
  formId: string
}

interface MailEdit {
  content: MailDocument
  /** What to change, in plain words. */
  requestText: string
  selectedBlockId: string | null
}

interface EditedMail {
  /** The ids of blocks, and "meta" and "theme" for what is outside of them. Empty: nothing was changed. */
  changed: string[]
  /** The whole e-mail. Missing where nothing was changed. */
  content?: MailDocument
  summary: string
}

interface MailBrief {
  brief: string
  goal: string
  /** Empty for the brand's. */
  language: string
  links: string[]
  usePosts: boolean
}

interface MailRewrite {
  /** In the notation of `parseMailText`. The answer's text is, too. */
  text: string
  instruction?: string
  /** Instead of an instruction: translates. */
  targetLang?: string
}

export interface SubjectIdea {
  subject: string
  preheader: string
}

export interface ToGroup {
  /** Null: everybody who said yes. */
  segmentId: string | null
}

/** How sending would go. Times are in milliseconds. */
export interface SendInfo {
  /** How many people have said yes to the workspace's e-mails. */
  estimate: number
  /** How many others came with an import that the operator has not cleared yet. */
  waiting: number
  /** How many days it takes. */
  days: number
  dailyCap: number
  /** When everybody has it. Older backends answer with the date as a text. */
  finishAt: number | string
  /** When the first can get it, if that is not at once. */
  beginsAt?: number
  /** A small group gets it before the others. */
  firstCampaign: boolean
  /** Until when another e-mail is with its small group, if this one waits for that. */
  otherUntil?: number
  /** The operator looks at it first. */
  review: boolean
  /** The operator looks at it because it and other e-mails together reach so many people. */
  isJointReview: boolean
  /** The operator looks at the sender, whose e-mails wait for that. */
  isSenderHeld: boolean
}

/** E-mails to make for steps, by the steps' ids. */
export type StepMails = Record<string, { content: MailDocument; name: string }>
