/*
 * Spanish wording for the page template picker: its headings and brand colour option, plus a name
 * and a one-line hint for ten templates. The object is plain data, typed from the English pack.
 * Because the English import is type-only, it vanishes when compiled and this module loads no
 * English text at runtime.
 */
import type { pageTemplates as pageTemplatesEn } from '../../en/pages/templates.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * A template's id sits inside its keys: bio-photo gives 'pages.tpl.bio-photo' for the name and the
 * same key plus '.hint' for the description. Renaming an id therefore means changing both keys.
 * The hints describe what a template contains, such as three reasons and a buy button for
 * product-launch, so they have to follow changes to the template itself.
 */
export const pageTemplates: LanguagePackTexts<typeof pageTemplatesEn> = {
  'pages.picker.title': 'Elige una plantilla',
  'pages.picker.titleBio': 'Elige una plantilla para tu link in bio',
  'pages.picker.hint':
    'Lo que está entre [corchetes] lo rellenas tú. La página no se puede publicar mientras quede alguno.',
  'pages.picker.useBrand': 'Usar los colores de mi marca',
  'pages.picker.noBrand': 'Añade colores en Ajustes → Kit de marca para usarlos aquí',
  'pages.picker.use': 'Usar esta plantilla',
  'pages.tpl.bio-minimal': 'Link in bio',
  'pages.tpl.bio-minimal.hint': 'Tu nombre, una línea sobre ti y tus enlaces.',
  'pages.tpl.bio-photo': 'Link in bio, foto grande',
  'pages.tpl.bio-photo.hint': 'Una foto arriba, tus enlaces y tus últimas publicaciones.',
  'pages.tpl.class-signup': 'Clase o evento',
  'pages.tpl.class-signup.hint': 'Cuándo y dónde, y un formulario para reservar plaza.',
  'pages.tpl.lead-magnet': 'Guía gratis',
  'pages.tpl.lead-magnet.hint': 'Qué hay dentro y un formulario para conseguirla.',
  'pages.tpl.product-launch': 'Producto nuevo',
  'pages.tpl.product-launch.hint': 'Un nombre en grande, una foto, tres razones y un botón de compra.',
  'pages.tpl.coach-booking': 'Coach o consultor',
  'pages.tpl.coach-booking.hint': 'Lo que ofreces y un botón para reservar una llamada.',
  'pages.tpl.studio-intro': 'Oferta de estudio o gimnasio',
  'pages.tpl.studio-intro.hint': 'Una oferta para probar, tres pasos y un formulario de suscripción.',
  'pages.tpl.cafe-menu': 'Cafetería o restaurante',
  'pages.tpl.cafe-menu.hint': 'El menú de esta semana, el horario y dónde estás.',
  'pages.tpl.newsletter': 'Newsletter',
  'pages.tpl.newsletter.hint': 'Qué reciben quienes te leen y un formulario de suscripción.',
  'pages.tpl.waitlist': 'Muy pronto',
  'pages.tpl.waitlist.hint': 'Un nombre, una línea y un formulario de lista de espera.',
}
