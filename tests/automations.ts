import { receiveComment } from '../local/backend/flows/comments/receiveComment.ts'
import { Customer } from '../local/backend/flows/testFlows.ts'
import { letTimePass } from '../local/platforms/timePasses.ts'
import type { LocalServer } from '../local/server.ts'

/**
 * Somebody who has the first Instagram account of workspace `w1` on their phone, as at /local/messages. Time passes
 * for them alone: browsers that are signed in stay so.
 */
export class PhoneOwner extends Customer {
  constructor(server: LocalServer, name: string) {
    super(server, 'w1', name, 'instagram1')
  }

  /** Under the account's newest sample post, unless another is named. */
  comments(text: string, postId = 'sample1-instagram1'): void {
    receiveComment(this.services, this.writer, { postId, text })
    this.waits(0)
  }

  override waits(minutes: number): void {
    letTimePass(this.services, this.path, minutes * 60_000)
  }

  /** Opens the newest link that they have got, and says where it leads. */
  async opensLink(): Promise<string | null> {
    const addresses = this.thread.flatMap(
      ({ linkButton, text = '' }) => linkButton?.url ?? /https?:\/\/\S+/.exec(text)?.[0] ?? [],
    )
    const response = await fetch(addresses.at(-1) ?? '', { redirect: 'manual' })
    return response.headers.get('location')
  }
}
