import type { EmptyAnswer, InWorkspace } from '../arguments.ts'
import type { MailDocument } from './document/mailDocument.ts'
import type { FormSettings } from './mailForm.ts'
import type { SenderFields } from './mailSender.ts'
import type { SequenceAction, SequencePlan } from './mailSequences.ts'

export interface MailOperations {
  /** Returns the URL of a copy of the picture. Sent e-mails can still show the copy after the picture is deleted. */
  ensureMailImage(argument: InWorkspace & { mediaId: string }): { src: string }

  aiEditMail(argument: InWorkspace & MailEdit): EditedMail
  aiDraftMail(argument: InWorkspace & MailBrief): {
    content: MailDocument
    rationale: string
    costUsd: number
  }
  aiRewriteMailText(argument: InWorkspace & MailRewrite): { text: string; costUsd: number }
  /**
   * Pass `brief`, in which the member says what the e-mail is about, or else `text`, which comes from the e-mail
   * itself.
   */
  aiSubjectIdeas(argument: InWorkspace & { brief?: string; text?: string }): {
    ideas: SubjectIdea[]
    costUsd: number
  }

  saveMailSender(argument: InWorkspace & SenderFields): { from: string }

  addMailDomain(argument: InWorkspace & { domain: string; localPart: string }): void
  checkMailDomain(argument: InWorkspace): void
  setMailDomainAddress(argument: InWorkspace & { localPart: string }): void
  removeMailDomain(argument: InWorkspace): void
  /** Mails the DNS records, and how to add them, to the person who manages the domain. */
  sendMailDomainSteps(argument: InWorkspace & { to: string }): void

  campaignSendInfo(argument: InWorkspace & SegmentArgument): SendInfo
  /** `when` is "now" or a time in milliseconds. */
  scheduleCampaign(argument: CampaignArgument & SegmentArgument & { when: 'now' | number }): void
  unscheduleCampaign(argument: CampaignArgument): void
  pauseCampaign(argument: CampaignArgument): void
  resumeCampaign(argument: CampaignArgument): void
  cancelCampaign(argument: CampaignArgument): void
  sendTestMail(argument: CampaignArgument): { to: string }
  /** Recomputes the report in the campaign's record. */
  refreshCampaignReport(argument: CampaignArgument): EmptyAnswer
  /**
   * Changes the target of a link in an e-mail that was already sent. `warnings` has an entry if the new page could not
   * be checked.
   */
  editCampaignLink(argument: CampaignArgument & { key: string; url: string }): { warnings?: string[] }

  /** Changes the automation `sequenceId`, or creates one if this id is missing. */
  saveMailSequence(
    argument: InWorkspace & { sequenceId?: string; sequence: SequencePlan; mails: StepMails },
  ): { sequenceId: string }
  setMailSequenceStatus(argument: SequenceArgument & { action: SequenceAction }): void
  deleteMailSequence(argument: SequenceArgument): void
  /** Returns the id of the first e-mail of the form's welcome automation, and creates the automation if necessary. */
  createFormWelcome(argument: FormArgument & { content: MailDocument; name: string }): { mailId?: string }

  createMailForm(argument: InWorkspace & { settings: Partial<FormSettings> & Pick<FormSettings, 'name'> }): {
    formId: string
  }
  updateMailForm(argument: FormArgument & { settings: Partial<FormSettings> & { enabled?: boolean } }): void
  deleteMailForm(argument: FormArgument): void
}

export interface CampaignArgument extends InWorkspace {
  campaignId: string
}

interface SequenceArgument extends InWorkspace {
  sequenceId: string
}

interface FormArgument extends InWorkspace {
  formId: string
}

interface MailEdit {
  content: MailDocument
  requestText: string
  selectedBlockId: string | null
}

interface EditedMail {
  /** The ids of the changed blocks, and "meta" or "theme" for changes outside of blocks. */
  changed: string[]
  /** Missing if nothing was changed. */
  content?: MailDocument
  summary: string
}

interface MailBrief {
  brief: string
  goal: string
  /** If empty, the backend chooses the language. */
  language: string
  links: string[]
  usePosts: boolean
}

interface MailRewrite {
  /** May contain markup such as **bold**, which `parseMailText` reads. So may the text in the answer. */
  text: string
  instruction?: string
  /** If set, the text is translated into this language, and `instruction` is ignored. */
  targetLang?: string
}

export interface SubjectIdea {
  subject: string
  preheader: string
}

export interface SegmentArgument {
  /** Null: everybody who has given consent. */
  segmentId: string | null
}

export interface SendInfo {
  /** How many people can get the workspace's e-mails, including those outside of the chosen group. */
  estimate: number
  /** How many days it takes until everybody has the e-mail. */
  days: number
  dailyCap: number
  /** When the last recipient gets the e-mail, in milliseconds. Older backends return the date as a text. */
  finishAt: number | string
  /** Whether a sample of the recipients gets the e-mail first, and the others only if nothing goes wrong. */
  firstCampaign: boolean
  /** Whether an operator must approve the e-mail before it is sent. */
  review: boolean
}

/** The e-mails for an automation's new steps, by the id of the step. */
export type StepMails = Record<string, { content: MailDocument; name: string }>
