/*
 * Portuguese wording for the template picker and the ten templates it describes. Each template has
 * two texts under its id: the name at 'pages.tpl.' plus the id, and a short description at the
 * same key plus '.hint'.
 */
import type { pageTemplates as pageTemplatesEn } from '../../en/pages/templates.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'

/**
 * A new template needs both keys, with its id spelled identically, hyphens included: waitlist
 * pairs with waitlist.hint. The ids stay in English since they are part of the key, and only the
 * values are translated. The square brackets in picker.hint are shown to the reader as they are,
 * unlike the curly tokens used for values elsewhere.
 */
export const pageTemplates: LanguagePackTexts<typeof pageTemplatesEn> = {
  'pages.picker.title': 'Escolha um modelo',
  'pages.picker.titleBio': 'Escolha um modelo de página da bio',
  'pages.picker.hint':
    'As palavras entre [colchetes] são para você preencher. A página só pode ir ao ar quando não houver mais nenhuma.',
  'pages.picker.useBrand': 'Usar as cores da minha marca',
  'pages.picker.noBrand': 'Adicione cores em Configurações → Kit da marca para usá-las aqui',
  'pages.picker.use': 'Usar este modelo',
  'pages.tpl.bio-minimal': 'Página da bio',
  'pages.tpl.bio-minimal.hint': 'Seu nome, uma linha sobre você, seus links.',
  'pages.tpl.bio-photo': 'Página da bio, foto grande',
  'pages.tpl.bio-photo.hint': 'Uma foto no topo, seus links e últimos posts.',
  'pages.tpl.class-signup': 'Aula ou evento',
  'pages.tpl.class-signup.hint': 'Quando e onde, e um formulário para garantir a vaga.',
  'pages.tpl.lead-magnet': 'Guia gratuito',
  'pages.tpl.lead-magnet.hint': 'O que tem nele, e um formulário para receber.',
  'pages.tpl.product-launch': 'Lançamento de produto',
  'pages.tpl.product-launch.hint': 'Um nome grande, uma foto, três motivos, um botão de compra.',
  'pages.tpl.coach-booking': 'Coach ou consultoria',
  'pages.tpl.coach-booking.hint': 'O que você oferece e um botão para agendar uma conversa.',
  'pages.tpl.studio-intro': 'Oferta de estúdio ou academia',
  'pages.tpl.studio-intro.hint': 'Uma oferta de boas-vindas, três passos, um formulário de cadastro.',
  'pages.tpl.cafe-menu': 'Café ou restaurante',
  'pages.tpl.cafe-menu.hint': 'O cardápio da semana, os horários e onde você fica.',
  'pages.tpl.newsletter': 'Newsletter',
  'pages.tpl.newsletter.hint': 'O que os leitores recebem, e um formulário de cadastro.',
  'pages.tpl.waitlist': 'Em breve',
  'pages.tpl.waitlist.hint': 'Um nome, uma linha e uma lista de espera.',
}
