/*
 * Makes the server's AI operations for post texts callable; the work itself happens on the server.
 */
import { serverOperation } from '../../services/serverOperation.ts'

export const aiCompose = serverOperation('aiCompose')
export const aiRewrite = serverOperation('aiRewrite')
export const aiHashtags = serverOperation('aiHashtags')
export const aiTranscribe = serverOperation('aiTranscribe')
export const aiCheckPost = serverOperation('aiCheckPost')
