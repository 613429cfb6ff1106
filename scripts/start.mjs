/*
 * Prepares, then registers tsx so that Node can import the TypeScript of local/main.ts.
 */
import { prepare } from './prepare.mjs'

prepare()
process.env.VITE_SERVICES = 'local'
const { register } = await import('tsx/esm/api')
register()
await import('../local/main.ts')
