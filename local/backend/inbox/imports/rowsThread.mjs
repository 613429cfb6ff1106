import { register } from 'tsx/esm/api'

// A thread starts without what lets its parent read TypeScript.
register()
await import('./rowsThread.ts')
