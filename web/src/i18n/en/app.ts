/*
 * Words the app needs outside any one feature: its name, loading, updates, lost connection and a
 * refusal to run inside another page's frame.
 */
import { config } from '../../config.ts'

/**
 * Two texts cover a lost connection: one for a page that has nothing to show yet, one for a banner
 * above a screen that is partly filled. The framed text gets its address from config when the
 * module loads, so it names the origin of the running setup.
 */
export const app = {
  'app.name': 'Brindlemark',
  'app.loading': 'Loading…',
  'app.version': 'App version',
  'app.updateReady': 'A new version of Brindlemark is ready.',
  'app.updateNow': 'Update',
  'app.unreachable':
    'We cannot reach the server right now. Check your internet connection. This page fills in by itself as soon as the server answers.',
  'app.unreachableBanner':
    'We cannot reach the server right now, so some things can be missing from this screen. It sorts itself out as soon as the server answers.',
  'app.unreachableReload': 'Try again',
  'app.framed': `For your safety Brindlemark does not run inside another page. Open ${config.appOrigin} in a tab of its own.`,
}
