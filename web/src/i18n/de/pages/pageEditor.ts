/*
 * Holds the German texts for the page editor: its tabs, save and publish states, block types,
 * checks before publishing and the notice on a blocked page. Unlike the English texts, which are
 * imported as a type, config is a real import, since two check messages build the pages domain and
 * the support address into their strings. Those values are read once, when this module loads.
 * Other variable parts, such as {n} or {date}, remain placeholders for a caller to fill, so the
 * two notations can't be exchanged.
 */
import { config } from '../../../config.ts'
import type { pageEditor as pageEditorEn } from '../../en/pages/pageEditor.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * Each of the 14 block types has a name and a .hint entry, so a new type needs both. Check texts
 * tell the user what to do, and two about Google differ: link_flagged means the link is listed as
 * unsafe, link_unchecked means no answer could be had and the page was therefore not published.
 * The limit of 40 links is typed into its sentence, whereas the block limit arrives as {n}.
 * pages.takedown.next takes its address through {email}, unlike suspicious_text, which has it from
 * config. The square brackets in pages.check.placeholder are ordinary text shown to the user.
 */
export const pageEditor: LanguagePackTexts<typeof pageEditorEn> = {
  'pages.tab.blocks': 'Blöcke',
  'pages.tab.look': 'Design',
  'pages.tab.settings': 'Seite',
  'pages.tab.stats': 'Zahlen',

  'pages.editor.notFound': 'Diese Seite wurde nicht gefunden.',
  'pages.editor.back': 'Zurück zu den Seiten',
  'pages.editor.unpublishConfirm':
    'Diese Seite offline nehmen? Unter der Adresse steht dann, dass es die Seite nicht gibt, bis du sie wieder veröffentlichst.',
  'pages.editor.unpublish': 'Offline nehmen',
  'pages.editor.deleteLiveConfirm':
    'Diese Seite löschen? Sie geht offline, und das kann nicht rückgängig gemacht werden.',
  'pages.editor.deleteConfirm': 'Diese Seite löschen? Das kann nicht rückgängig gemacht werden.',
  'pages.editor.untitled': 'Seite ohne Namen',
  'pages.editor.saved': 'Gespeichert',
  'pages.editor.saving': 'Wird gespeichert…',
  'pages.editor.error': 'Speichern fehlgeschlagen. Neuer Versuch…',
  'pages.editor.readOnly': 'Du kannst diese Seite ansehen, aber nicht ändern.',
  'pages.editor.device': 'Vorschau auf',
  'pages.editor.phone': 'Smartphone',
  'pages.editor.desktop': 'Computer',
  'pages.editor.open': 'Seite öffnen',
  'pages.editor.delete': 'Seite löschen',
  'pages.editor.republish': 'Neu veröffentlichen',
  'pages.editor.publish': 'Veröffentlichen',
  'pages.editor.published': 'Deine Seite ist online',
  'pages.editor.publishedNote': 'Es kann bis zu drei Minuten dauern, bis alle die neue Version sehen.',
  'pages.editor.toFix': 'Vor dem Veröffentlichen zu beheben: {n}',
  'pages.editor.preview': 'Vorschau der Seite',
  'pages.editor.toPreview': 'Vorschau',
  'pages.editor.toEdit': 'Bearbeiten',
  'pages.editor.removed': 'Entfernt.',
  'pages.editor.undo': 'Rückgängig',
  'pages.editor.blocksFull': 'Auf eine Seite passen {n} Blöcke. Entferne zuerst einen.',
  'pages.editor.full': 'Dafür ist kein Platz mehr. Entferne zuerst etwas anderes.',
  'pages.editor.lost.gone':
    'Diese Seite wurde gelöscht, während du sie offen hattest. Dein Text ist noch hier.',
  'pages.editor.lost.contested':
    'Derselbe Text wurde inzwischen anderswo geändert. Deiner ist nur auf diesem Gerät.',
  'pages.editor.lost.role':
    'Du kannst dir diesen Arbeitsbereich jetzt nur noch ansehen. Was du geschrieben hast, bleibt auf diesem Gerät, bis du wieder schreiben darfst.',
  'pages.editor.keepAsNew': 'Meins als neue Seite behalten',
  'pages.editor.discard': 'Meins verwerfen',
  'pages.editor.unsure.publish':
    'Der Server hat nicht geantwortet, und noch ist nicht klar, ob die Seite online gegangen ist. Du siehst es hier, sobald es feststeht.',
  'pages.editor.unsure.unpublish':
    'Der Server hat nicht geantwortet, und noch ist nicht klar, ob die Seite offline gegangen ist. Du siehst es hier, sobald es feststeht.',
  'pages.editor.unsure.delete':
    'Der Server hat nicht geantwortet, und noch ist nicht klar, ob die Seite gelöscht ist. Du siehst es hier, sobald es feststeht.',
  'pages.editor.notDone.publish':
    'Der Server hat nicht geantwortet. Die Seite wurde nicht veröffentlicht. Versuch es noch einmal.',
  'pages.editor.notDone.unpublish':
    'Der Server hat nicht geantwortet. Die Seite ist noch online. Versuch es noch einmal.',
  'pages.editor.notDone.delete':
    'Der Server hat nicht geantwortet. Die Seite wurde nicht gelöscht. Versuch es noch einmal.',

  'pages.block.up': 'Nach oben',
  'pages.block.down': 'Nach unten',
  'pages.block.duplicate': 'Block duplizieren',
  'pages.block.remove': 'Block entfernen',
  'pages.block.add': 'Block hinzufügen',
  'pages.block.removeItem': 'Entfernen',
  'pages.block.hero': 'Ganz oben',
  'pages.block.heading': 'Überschrift',
  'pages.block.text': 'Text',
  'pages.block.image': 'Foto',
  'pages.block.links': 'Links',
  'pages.block.button': 'Button',
  'pages.block.form': 'Anmeldeformular',
  'pages.block.social': 'Social-Icons',
  'pages.block.posts': 'Neueste Beiträge',
  'pages.block.video': 'Video',
  'pages.block.list': 'Liste',
  'pages.block.quote': 'Zitat',
  'pages.block.faq': 'Fragen',
  'pages.block.spacer': 'Abstand',
  'pages.block.hero.hint': 'Das Erste, was Leute sehen.',
  'pages.block.heading.hint': 'Ein Titel für einen neuen Teil.',
  'pages.block.text.hint': 'Ein paar Zeilen oder Absätze.',
  'pages.block.image.hint': 'Ein Bild aus deiner Mediathek.',
  'pages.block.links.hint': 'Große Buttons, einer pro Link.',
  'pages.block.button.hint': 'Ein Button, ein Ziel.',
  'pages.block.form.hint': 'Sammle E-Mail-Adressen.',
  'pages.block.social.hint': 'Deine Konten als kleine Icons.',
  'pages.block.posts.hint': 'Deine neuesten Beiträge mit Foto.',
  'pages.block.video.hint': 'Ein Video von YouTube oder Vimeo.',
  'pages.block.list.hint': 'Karten, Speisekarte, Zeiten oder Schritte.',
  'pages.block.quote.hint': 'Was ein Kunde gesagt hat.',
  'pages.block.faq.hint': 'Fragen, die beim Antippen aufgehen.',
  'pages.block.spacer.hint': 'Luft zwischen Blöcken oder eine Linie.',

  'pages.check.handle_missing': `Wähle zuerst deine Adresse auf ${config.pagesDomain}.`,
  'pages.check.empty': 'Füge mindestens einen Block hinzu.',
  'pages.check.placeholder': 'Ersetze die Wörter in [Klammern] durch deine eigenen.',
  'pages.check.image_missing': 'Wähle ein Foto.',
  'pages.check.heading_missing': 'Schreib eine Überschrift.',
  'pages.check.form_missing': 'Wähle ein Anmeldeformular.',
  'pages.check.form_closed':
    'Das Anmeldeformular ist ausgeschaltet. Schalte es unter E-Mail-Einstellungen ein.',
  'pages.check.video_invalid': 'Nimm eine Adresse von YouTube oder Vimeo.',
  'pages.check.items_missing': 'Füge mindestens eine Zeile hinzu.',
  'pages.check.label_missing': 'Schreib den Text für den Button.',
  'pages.check.link_missing': 'Füge den Link hinzu.',
  'pages.check.email_link_missing':
    'Wähle, wohin das E-Mail-Icon führt: zu deinem Anmeldeformular oder zu deiner E-Mail-Adresse.',
  'pages.check.link_invalid': 'Dieser Link wird nicht funktionieren.',
  'pages.check.anchor_no_form': 'Für #form braucht die Seite ein Anmeldeformular.',
  'pages.check.suspicious_text': `Dieser Text fragt nach Passwörtern oder Kartendaten, oder Leute sollen damit ihr Konto bestätigen. Das dürfen Seiten nicht. Schreib an ${config.supportEmail}, wenn das ein Irrtum ist.`,
  'pages.check.suspicious_meta':
    'Der Name der Seite, ihr Titel oder ihre Beschreibung für die Suche oder der Name deines Arbeitsbereichs klingt nach einer Login-Seite oder einer Warnung zu einem Konto. Ändere das so, dass klar ist, worum es auf der Seite geht.',
  'pages.check.link_unsafe': 'Dieser Link führt zu einer privaten Adresse. Nimm eine öffentliche Webadresse.',
  'pages.check.link_flagged': 'Google führt diesen Link als unsicher. Entferne ihn.',
  'pages.check.too_many_links': 'Eine Seite kann höchstens 40 verschiedene Links haben.',
  'pages.check.link_http': 'Dieser Link ist nicht sicher (http). Nimm https, wenn die Website es hat.',
  'pages.check.link_no_answer': 'Dieser Link hat nicht geantwortet. Prüf, ob er stimmt.',
  'pages.check.link_unchecked':
    'Brindlemark konnte diesen Link gerade nicht bei Google prüfen, deshalb wurde die Seite nicht veröffentlicht. Versuch es in ein paar Minuten noch einmal.',
  'pages.check.seo_description': 'Füge eine Beschreibung hinzu, damit Google und geteilte Links eine zeigen.',
  'pages.check.too_big': 'Die Seite ist zu groß. Entferne ein paar Blöcke oder kürze lange Texte.',

  'pages.takedown.title': 'Brindlemark hat diese Seite gesperrt',
  'pages.takedown.when': 'Am {date}. Besucher lesen, dass die Seite nicht mehr verfügbar ist.',
  'pages.takedown.note': 'Das haben wir gesehen: {note}',
  'pages.takedown.links': 'Links, die Google als unsicher führt:',
  'pages.takedown.auto': 'Das hat unsere nächtliche Link-Prüfung von selbst gemacht.',
  'pages.takedown.next':
    'Behebe, was hier steht. Schreib dann an {email} und frag, ob wir noch einmal schauen, oder sag uns, wenn wir deiner Meinung nach falsch liegen. Bis Brindlemark die Seite entsperrt, kannst du sie nicht veröffentlichen, offline nehmen oder löschen, und ihre Adresse lässt sich nicht ändern.',
}
