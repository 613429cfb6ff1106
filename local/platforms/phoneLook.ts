/**
 * Holds the style and the browser script of a chat page as strings. The script fetches the page
 * again each second unless the tab is hidden, and swaps the conversation element when its HTML
 * differs, so an unchanged thread keeps its scroll position. Forms go through the same swap, and
 * their listener sits on the window, so it outlives the replaced element. The text field is
 * emptied only if it still holds what was sent.
 */
export const PHONE_STYLE = `
#thread{display:flex;flex-direction:column;gap:.5rem;max-height:45vh;margin:0;padding:0;overflow:auto;list-style:none}
#thread li{max-width:80%;padding:.5rem .875rem;border-radius:18px;background:#8883}
#thread li:not(.own){align-self:start}
#thread p{margin:0;white-space:pre-line}
#thread li.own{align-self:end;background:var(--accent);color:light-dark(#fff,#0a1c28)}
#thread button{min-height:0;padding:0;border:0;font-size:.875rem;font-weight:400;text-decoration:underline}
#thread img{width:10rem}`

/** Brings what is new every second, and sends without leaving the page, so that what is being typed stays. */
export const PHONE_SCRIPT = `
const part = (page) => page.getElementById('conversation')
const toEnd = () => { const thread = document.getElementById('thread'); thread.scrollTop = thread.scrollHeight }
async function show(answer) {
  const page = new DOMParser().parseFromString(await (await answer).text(), 'text/html')
  if (!part(page)) return location.reload()
  if (part(page).innerHTML === part(document).innerHTML) return
  part(document).replaceWith(part(page))
  toEnd()
}
const load = () => document.hidden || show(fetch(location.href)).catch(() => {})
addEventListener('submit', async (event) => {
  event.preventDefault()
  const form = event.target
  const body = new URLSearchParams(new FormData(form, event.submitter))
  await show(fetch(location.href, { method: 'POST', body }))
  if (form.text?.value === body.get('text')) form.text.value = ''
})
setInterval(load, 1000)
toEnd()`
