import type { InWorkspace } from '../arguments.ts'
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
  /** `picked` has the models that the backend has chosen. */
  connectAiProvider(argument: OfProvider & { apiKey: string }): {
    models: readonly string[]
    picked: AiModels
  }
  listAiModels(argument: OfProvider): { models: readonly string[] }
  /** Sets either the active provider (null for the built-in AI) or the models of one provider. */
  saveAiSettings(
    argument: InWorkspace & {
      active?: AiProvider | null
      modelsFor?: AiProvider
      models?: Required<AiModels>
    },
  ): void
  disconnectAiProvider(argument: OfProvider): void

  /** Returns the key itself, which can't be shown again. */
  createApiKey(argument: InWorkspace & { name: string; scope: ApiScope }): { key: string }
  revokeApiKey(argument: InWorkspace & { keyId: string }): void

  mcpOAuthClient(argument: OAuthClientRequest): McpClientInfo
  mcpOAuthApprove(
    argument: InWorkspace &
      OAuthClientRequest & {
        scope: ApiScope
        codeChallenge: string
        codeChallengeMethod: string
        state: string
      },
  ): { redirect: string }
  mcpOAuthDeny(argument: OAuthClientRequest & { state: string }): { redirect: string }

  connectCalendly(argument: InWorkspace & { token: string }): { name: string }
  connectAcuity(argument: InWorkspace & { userId: string; apiKey: string }): { name: string }
  /** Returns the webhook URL for bookings. `renew` replaces it, and the old one stops working. */
  bookingWebhookAddress(argument: InWorkspace & { renew: boolean }): BookingAddress
  disconnectBooking(argument: InWorkspace & { provider: BookingProvider }): void

  connectStripeSales(argument: InWorkspace & { key: string }): { livemode: boolean }
  disconnectStripeSales(argument: InWorkspace): void

  saveLinkTags(argument: InWorkspace & { utm: boolean }): void

  connectMailchimp(argument: InWorkspace & { apiKey: string }): {
    audiences: MailchimpAudience[]
    accountName: string
  }
  listMailchimpAudiences(argument: InWorkspace): { audiences: MailchimpAudience[] }
  /**
   * If `audienceId` is null, no contacts are sent to Mailchimp. `segmentId` is a segment in Brindlemark: only its
   * contacts are sent. If it is null, there is no such limit.
   */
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
  previewMailchimpImport(argument: InWorkspace & { listId: string }): MailchimpImportPreview
  /** `confirmed`: the owner says that the people on the list asked for e-mails. */
  runMailchimpImport(
    argument: InWorkspace & { listId: string; listName: string | null; confirmed: boolean },
  ): { result: MailchimpImportResult }
}

interface OfProvider extends InWorkspace {
  provider: AiProvider
}

export interface OAuthClientRequest {
  clientId: string
  redirectUri: string
}

interface McpClientInfo {
  name: string
  redirectHost: string
  /** Whether Brindlemark knows the app. Other apps choose their names themselves, so the client shows a warning. */
  verified: boolean
}

export interface BookingAddress {
  url: string
  /** Milliseconds since 1970. */
  madeAt?: number
}
