/*
 * Holds the style and the script of the phone page. While the tab is visible, the script fetches
 * the page's own address every second and copies changed children into the `data-live` elements,
 * matched by id. A submitted form takes the same path with the answer to its POST, so there is no
 * navigation, and its text returns to an empty field if the request fails. The page must supply
 * `#thread` and `#notice` and give each live element an id. The notice shows a new answer from the
 * business while the thread is out of view.
 */
import { html } from '../../shared/html.ts'
/**
 * The ids and classes here are shared with the page's markup, and the script relies on some of
 * them too: it takes a last message without `own` as an answer from the business. From 56rem the
 * chat fills the second column over both rows, and the other parts stack in the first; below that
 * there is one column. New items in live lists fade in, unless the user prefers reduced motion.
 * The script leaves unchanged items in place, so the fade doesn't run again on them with every
 * refresh.
 */
export const PHONE_STYLE = html`<style>
main{max-width:64rem}h1{margin-bottom:0}header{display:flex;align-items:center;gap:.75rem;margin:1rem 0}
header p{flex:1;margin:0;line-height:1.3}header span{display:grid;place-items:center;width:48px;height:48px;flex:none;
border-radius:50%;background:var(--accent);color:light-dark(#fff,#0a1c28);font-size:1.25rem;font-weight:700}
#phone{display:grid;grid-template-columns:minmax(0,1fr);gap:1.25rem}#phone>*{margin:0}#phone>section h2{margin:0 0 .5rem}
@media(min-width:56rem){#phone{grid-template-columns:minmax(0,1fr) 24rem;grid-template-rows:auto 1fr}
#chat{grid-area:1/2/3/3;align-self:start}}
#feed{display:flex;gap:1rem;overflow-x:auto;scroll-snap-type:x proximity}
#feed article{flex:0 0 min(17rem,85%);display:flex;flex-direction:column;margin:0;padding:0 0 1rem;scroll-snap-align:start}
#feed img{aspect-ratio:1;object-fit:cover;border-radius:20px 20px 0 0}#feed article>:not(img){margin:.75rem 1rem 0}
#feed article>p{display:-webkit-box;overflow:hidden;-webkit-box-orient:vertical;-webkit-line-clamp:2}
ol{padding:0;list-style:none}#feed ol{flex:1;max-height:12rem;overflow:auto;font-size:.9375rem}#feed li{margin-bottom:.5rem}
.reply{margin:.25rem 0 0 1rem}.write{display:flex;gap:.5rem}.write input{flex:1;min-width:0}.write+.row{margin-top:.5rem}
.write+.row button{padding:.5rem .75rem;font-size:.875rem}#what-if form{margin-bottom:1rem}#what-if form p{margin:0 0 .25rem}#what-if select{width:100%}
#thread{display:flex;flex-direction:column;gap:.5rem;min-height:2rem;max-height:50vh;margin:0;overflow:auto}
#thread li{max-width:85%;box-sizing:border-box;padding:.5rem .875rem;border-radius:18px;background:#8883}
#thread li:not(.own){align-self:start}#thread p{margin:0;white-space:pre-line}
#thread li.own{align-self:end;background:var(--accent);color:light-dark(#fff,#0a1c28)}
#thread li:not(.own) form{display:grid;gap:.5rem;margin:.5rem 0 .25rem}
#thread form a,#choices a{display:grid;place-items:center;min-height:44px;box-sizing:border-box;padding:.5rem 1rem;
border:1px solid var(--line);border-radius:12px;font-weight:600;text-decoration:none}
#feed li form{display:inline}#thread .own button,#feed li button{min-height:0;padding:0;border:0;font-size:.875rem;font-weight:400;text-decoration:underline}
#notice:not([hidden]){position:fixed;z-index:1;top:.75rem;left:50%;translate:-50%;box-sizing:border-box;overflow:hidden;
width:calc(100% - 2rem);max-width:24rem;padding:.875rem 1.25rem;border-radius:20px;background:light-dark(#0f2a3a,#eef2f1);
color:light-dark(#fff,#0a1c28);text-decoration:none;text-overflow:ellipsis;white-space:nowrap;box-shadow:0 4px 20px #0006}
#thread img{width:10rem}#choices:not(:empty){margin-bottom:.75rem}
@media(prefers-reduced-motion:no-preference){[data-live]>li{animation:comes .3s}@keyframes comes{from{opacity:0}}}</style>`

/**
 * Updates only the content of `data-live` elements, because reloading the page would delete text that the tester is
 * typing. The page reloads only if it needs a new element, for example for a new post.
 */
export const PHONE_SCRIPT = html`<script>
const thread = document.getElementById('thread')
const notice = document.getElementById('notice')
const toEnd = (list) => { list.scrollTop = list.scrollHeight }
let isInView = false
new IntersectionObserver(([{ isIntersecting }]) => {
  isInView = isIntersecting
  if (isInView) notice.hidden = true
}).observe(thread)
function renew(part, fresh) {
  const old = [...part.children]
  const hadFocus = part.contains(document.activeElement)
  const next = [...fresh.children]
  next.forEach((child, index) => {
    if (!old[index]) part.append(child)
    else if (old[index].outerHTML !== child.outerHTML) old[index].replaceWith(child)
  })
  old.slice(next.length).forEach((child) => child.remove())
  if (next.length > old.length) toEnd(part)
  if (hadFocus && !part.contains(document.activeElement)) part.querySelector('button')?.focus()
}
async function show(response) {
  const page = new DOMParser().parseFromString(await (await response).text(), 'text/html')
  const parts = [...page.querySelectorAll('[data-live]')]
  if (parts.length === 0 || parts.some(({ id }) => !document.getElementById(id))) return location.reload()
  const count = thread.children.length
  for (const part of parts) renew(document.getElementById(part.id), part)
  if (thread.children.length === count) return
  const answer = thread.lastElementChild?.matches('.own') ? null : thread.lastElementChild?.querySelector('p')
  notice.hidden = isInView || !answer
  notice.textContent = answer?.textContent
}
const load = () => document.hidden || show(fetch(location.href)).catch(() => {})
addEventListener('submit', async (event) => {
  event.preventDefault()
  const form = event.target
  const body = new URLSearchParams(new FormData(form, event.submitter))
  const field = form.querySelector('input[name=text]:not([type])')
  if (field) field.value = ''
  await show(fetch(location.href, { method: 'POST', body })).catch(() => {
    if (field) field.value ||= body.get('text')
  })
})
setInterval(load, 1000)
document.querySelectorAll('ol').forEach(toEnd)</script>`
