/*
 * Shows samples of the shared components and CSS classes in states such as busy, disabled and
 * failed, all on one page. `Workbench` puts the sections in order, and `Section` gives most of
 * them the same card. The texts and records are fixed samples, and the questions asked here lead
 * to a timer or to nothing. The sections share no state: those that react to a press keep their
 * own, such as the open dialog or the selected tile.
 */
import { CalendarDays, Pencil, Plus, Scissors, Send, Trash2 } from 'lucide-react'
import { type ReactNode, useState } from 'react'
import { Dialog } from '../components/dialogs/Dialog.tsx'
import { Check } from '../components/forms/Check.tsx'
import { Field } from '../components/forms/Field.tsx'
import { ChannelAlertBanner } from '../components/layout/ChannelAlertBanner.tsx'
import { SuspendedBanner } from '../components/layout/SuspendedBanner.tsx'
import { GesturingFace } from '../components/manager/GesturingFace.tsx'
import { RuvoFace } from '../components/manager/RuvoFace.tsx'
import { MediaTile } from '../components/media/MediaTile.tsx'
import { BrandMark } from '../components/ui/BrandMark.tsx'
import { BusyButton } from '../components/ui/BusyButton.tsx'
import { EmptyState } from '../components/ui/EmptyState.tsx'
import { Loading } from '../components/ui/Loading.tsx'
import { Message } from '../components/ui/Message.tsx'
import { PageHeader } from '../components/ui/PageHeader.tsx'
import { SettingsLinkButton } from '../components/ui/SettingsLinkButton.tsx'
import { ThemeToggle } from '../components/ui/ThemeToggle.tsx'
import type { Media } from '../data/media/media.ts'
import { askConfirm } from '../services/confirm.ts'
import { brandMarks } from '../utils/brandMarks.ts'
import './Workbench.css'

/**
 * Keeps a button's promise pending for 2.5 seconds, as a slow request would. It takes no
 * arguments, so it can be passed as `onClick` directly, whatever the button hands over. It never
 * rejects, so the samples don't show what follows a failed action.
 */
const wait = () => new Promise((resolve) => setTimeout(resolve, 2500))

/**
 * The returned promise covers both the question and the wait after it, so it is still pending
 * while the user decides. A refusal ends it at once.
 */
const askAndWait = async () => {
  // The number of channels in the message is plain text. Change it together with `items`.
  const isSure = await askConfirm({
    title: 'Publish now?',
    message: 'The post goes out at once to two channels.',
    items: ['Instagram: Salong Saga', 'Facebook: Salong Saga Umeå'],
    confirmLabel: 'Publish now',
  })
  if (isSure) await wait()
}

/**
 * The answer is returned but used by no caller here, so nothing is deleted either way. Unlike the
 * question above, this one has no title, has a line break in its message and sets `danger`, so
 * that the two together show more of what the dialog can do.
 */
const askToDelete = () =>
  askConfirm({
    message: 'Delete the draft "Höstens färger"?\nIt cannot be brought back.',
    confirmLabel: 'Delete',
    danger: true,
  })

interface SectionProps {
  title: string
  children: ReactNode
}

/**
 * Takes no class name. That is why the danger zone, which needs one more class, writes out its own
 * `section` in `Workbench`.
 */
function Section({ title, children }: SectionProps) {
  return (
    <section className="bm-card bm-stack">
      <h2>{title}</h2>
      {children}
    </section>
  )
}

/**
 * Holds no state, so a press in one section doesn't render the others again. A new section appears
 * only once it is added here. The plain buttons, such as "New post", have no handler and just show
 * their looks.
 */
export function Workbench() {
  return (
    <main className="bm-workbench">
      <PageHeader
        title="Posts"
        subtitle="What waits, what went out and what did not."
        help="queue"
        actions={
          <>
            <SettingsLinkButton to="/" label="Chat settings" />
            <button type="button" className="bm-btn bm-btn-primary">
              <Plus size={18} aria-hidden /> New post
            </button>
          </>
        }
      />
      <ThemeToggle />
      <Buttons />
      <Fields />
      <Messages />
      <Lists />
      <Faces />
      <Files />
      <Section title="Waiting">
        <Loading />
        <Loading size="lg" />
      </Section>
      <EmptyState
        icon={<CalendarDays size={16} />}
        title="Nothing planned this week"
        text="A post or two keeps your regulars coming back. Start with what happened in the salon today."
        action={
          <button type="button" className="bm-btn bm-btn-primary">
            <Pencil size={18} aria-hidden /> Write a post
          </button>
        }
      />
      <section className="bm-card bm-danger-zone bm-stack">
        <h2>Danger zone</h2>
        <p className="bm-secondary">
          Deletes the workspace with its posts, contacts and pages. It cannot be undone.
        </p>
        <BusyButton className="bm-btn bm-btn-danger" icon={<Trash2 size={18} />} onClick={askToDelete}>
          Delete workspace
        </BusyButton>
      </section>
    </main>
  )
}

/**
 * The buttons in the first row react to a press. The second row sets `busy` and `disabled` by
 * hand, so that these states stay in view without one.
 */
function Buttons() {
  // The dialog is mounted only while this is true, so closing it also discards any state inside
  // it. Only `onClose` sets it back to false: "Publish now" in the footer asks its question while
  // the preview is open, and leaves the preview open afterwards.
  const [isOpen, setIsOpen] = useState(false)
  return (
    <Section title="Buttons">
      <div className="bm-row">
        <BusyButton className="bm-btn bm-btn-primary" icon={<Send size={18} />} onClick={askAndWait}>
          Publish now
        </BusyButton>
        <BusyButton onClick={wait}>Save draft</BusyButton>
        <BusyButton className="bm-btn bm-btn-ghost" onClick={() => setIsOpen(true)}>
          Preview
        </BusyButton>
        <BusyButton className="bm-btn bm-btn-danger" onClick={askToDelete}>
          Delete
        </BusyButton>
      </div>
      <div className="bm-row">
        <BusyButton className="bm-btn bm-btn-primary" busy>
          Publishing
        </BusyButton>
        <BusyButton busy>Saving</BusyButton>
        <BusyButton className="bm-btn bm-btn-primary" disabled>
          Publish now
        </BusyButton>
        <BusyButton disabled>Save draft</BusyButton>
        <button type="button" className="bm-btn bm-btn-secondary bm-btn-small">
          Small
        </button>
        <button type="button" className="bm-btn bm-btn-ghost bm-btn-icon" aria-label="Edit">
          <Pencil size={18} />
        </button>
        <button type="button" className="bm-link">
          As a link
        </button>
      </div>
      {isOpen && (
        <Dialog
          title="Preview"
          onClose={() => setIsOpen(false)}
          footer={
            <BusyButton className="bm-btn bm-btn-primary" onClick={askAndWait}>
              Publish now
            </BusyButton>
          }
        >
          <p>Höstens färger är här. Boka en tid för klippning och slinga innan skollovet.</p>
        </Dialog>
      )}
    </Section>
  )
}

/**
 * The inputs use `defaultValue`, so the browser keeps what is typed and no state is needed. With
 * `value` and no handler, React would make them read-only. The email field has both a hint and an
 * error, to show how `Field` treats the two together. The choices are fixed: `index === 0` marks
 * the first as pressed, and a press on another changes nothing.
 */
function Fields() {
  return (
    <Section title="Fields">
      <div className="bm-workbench-grid">
        <Field label="Brand name" hint="The name your customers know.">
          <input defaultValue="Salong Saga" />
        </Field>
        <Field label="Website">
          <input placeholder="e.g. salongsaga.se" />
        </Field>
        <Field label="Email" hint="Your customers answer here." error="Invalid email address.">
          <input defaultValue="saga@" />
        </Field>
        <Field label="Time zone">
          <select defaultValue="Europe/Stockholm">
            <option>Europe/Stockholm</option>
            <option>Europe/London</option>
          </select>
        </Field>
        <Field label="Owner">
          <input defaultValue="Saga Lind" disabled />
        </Field>
        <Field label="Text">
          <textarea rows={3} defaultValue="Nya tider i december!" />
        </Field>
      </div>
      <div className="bm-choices">
        {['Hair salon or beauty', 'Gym or fitness studio', 'Restaurant or café'].map((label, index) => (
          <button key={label} type="button" className="bm-choice" aria-pressed={index === 0}>
            {label}
          </button>
        ))}
        <button type="button" className="bm-choice" disabled>
          Something else
        </button>
      </div>
      <Check defaultChecked hint="A short mail when a post did not go out." onChange={() => {}}>
        Posts that failed
      </Check>
    </Section>
  )
}

/**
 * The token expires 5 × 86,400,000 ms, or five days, after the page has loaded. A fixed date would
 * pass some day, and the banner would then get an expired channel instead of an expiring one. The
 * time is computed once for the module, so it stays the same when the section renders again.
 */
const EXPIRING = {
  id: 'c1',
  platform: 'linkedin',
  name: 'Saga Lind',
  tokenExpiresAt: Date.now() + 5 * 86_400_000,
}

/**
 * The badges and the last banner are plain markup with classes. The two banner components get data
 * instead of text: a channel whose token expires soon, and a workspace with `suspended` set.
 */
function Messages() {
  return (
    <Section title="States and messages">
      <div className="bm-row">
        <span className="bm-badge">Draft</span>
        <span className="bm-badge bm-badge-accent">Scheduled</span>
        <span className="bm-badge bm-badge-ok">Published</span>
        <span className="bm-badge bm-badge-warn">Partly out</span>
        <span className="bm-badge bm-badge-danger">Failed</span>
      </div>
      <Message tone="ok">Saved. The post goes out on Thursday at 09:00.</Message>
      <Message tone="danger">Instagram requires at least one image or video.</Message>
      <Message tone="warn">The picture is small and may look blurred on a large screen.</Message>
      <Message tone="accent">Two colleagues can see this draft.</Message>
      <ChannelAlertBanner wsId="w1" channels={[EXPIRING]} />
      <SuspendedBanner workspace={{ name: 'Salong Saga', suspended: true }} />
      <div className="bm-banner">
        <span>We cannot reach the server right now.</span>
      </div>
    </Section>
  )
}

/**
 * Static markup for the classes. The first tab stays selected, because `aria-selected` depends on
 * the index alone. The figures and times in the table are texts that are already formatted, so
 * they don't follow the user's locale or zone. A column of figures needs `bm-number` on its
 * heading and on each of its cells.
 */
function Lists() {
  return (
    <Section title="Tabs, tables and menus">
      <div className="bm-tabs" role="tablist">
        {['Scheduled', 'Drafts', 'Published', 'Failed'].map((label, index) => (
          <button key={label} type="button" role="tab" className="bm-tab" aria-selected={index === 0}>
            {label}
          </button>
        ))}
      </div>
      <div className="bm-table-scroll">
        <table className="bm-table">
          <thead>
            <tr>
              <th>Post</th>
              <th>When</th>
              <th className="bm-number">Reached</th>
            </tr>
          </thead>
          <tbody>
            <tr>
              <td>Höstens färger</td>
              <td>Thu 5 Mar, 09:00</td>
              <td className="bm-number">1,204</td>
            </tr>
            <tr>
              <td>Nya tider</td>
              <td>Fri 6 Mar, 17:30</td>
              <td className="bm-number">318</td>
            </tr>
          </tbody>
        </table>
      </div>
      <div className="bm-menu" role="menu">
        <button type="button" role="menuitem" className="bm-menu-item">
          <Pencil size={16} /> Edit
        </button>
        <button type="button" role="menuitem" className="bm-menu-item">
          <Scissors size={16} /> Duplicate
        </button>
        <button type="button" role="menuitem" className="bm-menu-item" disabled>
          <Trash2 size={16} /> Delete
        </button>
      </div>
    </Section>
  )
}

/**
 * Each entry holds only what differs from a finished picture, and `Files` fills in the rest. The
 * names must be unique, because they also serve as the id, the React key and the mark of the
 * selected tile.
 */
const FILES: Partial<Media>[] = [
  { name: 'Picture', urls: { thumb: '/logo512.svg' } },
  { name: 'Transparent', urls: { thumb: '/favicon.svg' }, hasAlpha: true },
  { name: 'Video', kind: 'video' },
  { name: 'Being prepared', status: 'uploading' },
  { name: 'Unreadable', status: 'failed', error: 'This picture cannot be read.' },
]

/**
 * The entry is spread after the defaults, so its own values win: "Video" keeps its kind and gets
 * the status `ready`, while "Unreadable" becomes an image with the status `failed`. The name has a
 * default because `Partial` makes it optional.
 */
function Files() {
  // Must be a name in `FILES`, or no tile is selected at first. Pressing the selected tile again
  // leaves it selected.
  const [selected, setSelected] = useState('Picture')
  return (
    <Section title="Files">
      <div className="bm-tiles">
        {FILES.map(({ name = '', ...media }) => (
          <MediaTile
            key={name}
            media={{ id: name, name, kind: 'image', status: 'ready', ...media }}
            isSelected={name === selected}
            onPress={() => setSelected(name)}
          >
            <span className="bm-tile-name">{name}</span>
          </MediaTile>
        ))}
      </div>
    </Section>
  )
}

/**
 * Two faces in four moods give eight samples, with keys such as "sunidle". The brands come from
 * the keys of `brandMarks`, so a new one appears here by itself. The last mark is written out
 * separately to show the pill shape at a small size.
 */
function Faces() {
  // Empty until the first press, which gives a nod. After that each press switches between shake
  // and nod, and it never becomes empty again. The value has to change each time, because React
  // skips an update to the same state, and the face would get no new gesture.
  const [gesture, setGesture] = useState<'' | 'nod' | 'shake'>('')
  return (
    <Section title="Faces and brands">
      <div className="bm-row">
        {(['sun', 'stone'] as const).map((face) =>
          (['idle', 'thinking', 'waiting', 'done'] as const).map((mood) => (
            <RuvoFace
              key={face + mood}
              face={face}
              mood={mood}
              size={72}
              animate
              title={`${face}, ${mood}`}
            />
          )),
        )}
        <GesturingFace gesture={gesture} size={72} />
        <BusyButton onClick={() => setGesture(gesture === 'nod' ? 'shake' : 'nod')}>Nod or shake</BusyButton>
      </div>
      <div className="bm-row">
        {Object.keys(brandMarks).map((brand) => (
          <BrandMark key={brand} brand={brand} size={40} shape="rounded" title={brand} />
        ))}
        <BrandMark brand="mailerlite" size={22} shape="pill" title="mailerlite" />
      </div>
    </Section>
  )
}
