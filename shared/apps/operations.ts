import type { Attempt, InWorkspace } from '../arguments.ts'
import type { AiModels } from './aiIntegration.ts'
import type { AiProvider } from './aiProviders.ts'
import type { ApiScope } from './apiScopes.ts'
import type { BookingProvider } from './bookings.ts'
import type {
  MailchimpAudience,
  MailchimpImportPreview,
  MailchimpImportResult,
  MailchimpStatus,
} from './mailchimp.ts'

export interface AppOperations {
  /** `picked` are the models that the backend proposes. */
  connectAiProvider(argument: OfProvider & { apiKey: string }): {
    models: readonly string[]
    picked: AiModels
  }
  listAiModels(argument: OfProvider): { models: readonly string[] }
  /** Either which provider is active (null: the built-in AI), or the models of one. */
  saveAiSettings(
    argument: InWorkspace & {
      active?: AiProvider | null
      modelsFor?: AiProvider
      models?: Required<AiModels>
    },
  ): void
  disconnectAiProvider(argument: OfProvider): void

  /** Answers the key itself, this once. A second try with the same `attemptId` ends the key of the first. */
  createApiKey(argument: InWorkspace & Attempt & { name: string; scope: ApiScope }): {
    id: string
    key: string
  }
  revokeApiKey(argument: InWorkspace & { keyId: string }): void

  mcpOAuthClient(argument: AskingApp): {
    name: string
    /** Where the browser goes back to. */
    redirectHost: string
    /** Brindlemark knows the app and trusts it. */
    verified: boolean
  }
  mcpOAuthApprove(
    argument: InWorkspace &
      AskingApp & { scope: ApiScope; codeChallenge: string; codeChallengeMethod: string; state: string },
  ): { redirect: string }
  mcpOAuthDeny(argument: AskingApp & { state: string }): { redirect: string }

  connectCalendly(argument: InWorkspace & { token: string }): { name: string }
  connectAcuity(argument: InWorkspace & { userId: string; apiKey: string }): { name: string }
  /** The address that other systems send bookings to. `renew` ends the old one. */
  bookingWebhookAddress(argument: InWorkspace & { renew: boolean }): BookingAddress
  disconnectBooking(argument: InWorkspace & { provider: BookingProvider }): void

  connectStripeSales(argument: InWorkspace & { key: string }): { livemode: boolean }
  disconnectStripeSales(argument: InWorkspace): void

  saveLinkTags(argument: InWorkspace & { utm: boolean }): void

  connectMailchimp(argument: InWorkspace & { apiKey: string }): {
    audiences: MailchimpAudience[]
    accountName: string
  }
  /** The connected account's lists. */
  listMailchimpAudiences(argument: InWorkspace): { audiences: MailchimpAudience[] }
  /** No audience: nothing is sent. No segment: everyone is. */
  saveMailchimpSettings(
    argument: InWorkspace & {
      audienceId: string | null
      audienceName: string | null
      segmentId: string | null
      status: MailchimpStatus
      syncTags: boolean
    },
  ): void
  syncMailchimpNow(argument: InWorkspace): { synced: number }
  disconnectMailchimp(argument: InWorkspace): void
  /** What a list holds. Nothing is saved. */
  previewMailchimpImport(argument: InWorkspace & { listId: string }): MailchimpImportPreview
  /** `confirmed`: the owner says that the people on the list asked for e-mails. */
  runMailchimpImport(
    argument: InWorkspace & { listId: string; listName: string | null; confirmed: boolean },
  ): { result: MailchimpImportResult }
}

interface OfProvider extends InWorkspace {
  provider: AiProvider
}

/** An app that asks to be let in, and where it wants its user to come back to. */
export interface AskingApp {
  clientId: string
  redirectUri: string
}

export interface BookingAddress {
  url: string
  /** In milliseconds. */
  madeAt?: number
}
