import { anyMemberOf, type Operations } from './call.ts'

/** Answers questions about the product itself, out of its help texts. */
export const assistant: Operations = {
  assistantChat(call) {
    anyMemberOf(call)
    return { answer: '', links: [] }
  },
}
