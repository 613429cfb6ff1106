/*
 * Shows a modal dialog that asks for a name and an address, and turns them into a JSON string that
 * serves as the identity token. The `close` event settles the promise: Continue resolves it, and
 * cancelling rejects it with Firebase's code for a closed pop-up.
 */
import { FirebaseError } from 'firebase/app'

/** Replaces Google's pop-up in local builds. Resolves to an identity token for the local sign-in service. */
export function chooseLocalGoogleAccount(): Promise<string> {
  const dialog = document.createElement('dialog')
  dialog.className = 'bm-card'
  dialog.style.cssText = 'margin: auto; width: min(24rem, 90vw); border: 0; color: inherit'
  // With `method="dialog"`, a button closes the dialog without a request, and its value becomes
  // `returnValue`.
  dialog.innerHTML = `
    <form method="dialog" class="bm-stack">
      <h2>Choose a Google account</h2>
      <p class="bm-secondary bm-small">Google is not reached from here. Anybody will do.</p>
      <label class="bm-field"><span class="bm-label">Name</span>
        <input class="bm-input" name="name" value="Maja Berg"></label>
      <label class="bm-field"><span class="bm-label">Google address</span>
        <input class="bm-input" name="address" type="email" required value="maja.berg@gmail.example"></label>
      <button class="bm-btn bm-btn-primary" value="choose">Continue</button>
      <button class="bm-btn bm-btn-ghost" value="" formnovalidate>Cancel</button>
    </form>`
  document.body.append(dialog)
  dialog.showModal()
  return new Promise((resolve, reject) => {
    // The Escape key fires this event too, without setting `returnValue`, so it counts as
    // cancelling.
    dialog.addEventListener('close', () => {
      const form = new FormData(dialog.querySelector('form') as HTMLFormElement)
      const email = String(form.get('address')).trim().toLowerCase()
      dialog.remove()
      if (dialog.returnValue)
        resolve(JSON.stringify({ sub: `google-${email}`, email, name: form.get('name') }))
      else reject(new FirebaseError('auth/popup-closed-by-user', 'The account chooser was closed.'))
    })
  })
}
