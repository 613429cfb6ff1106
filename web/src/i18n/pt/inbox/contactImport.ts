/*
 * Supplies the Portuguese wording for bringing contacts in from a CSV file or straight from
 * another tool, from choosing the source through column mapping, consent questions and progress to
 * the final report. Most entries are plain strings whose braces, such as {n} or {name}, stay in
 * the text as slots to be filled later. The support address is different: template literals read
 * it from config once, when the module loads. Two shared sets, the tool column texts and the tool
 * names, are spread into the same object, so their keys sit beside the ones written here. The
 * type-only imports tie the pack to its English counterpart and leave nothing at run time.
 */
import { TOOL_COLUMN_TEXTS } from '../../../../../shared/inbox/contactImport/toolColumnTexts.ts'
import { config } from '../../../config.ts'
import type { contactImport as contactImportEn } from '../../en/inbox/contactImport.ts'
import type { LanguagePackTexts } from '../../LanguagePackTexts.ts'
import { toolNames } from '../../properNames.ts'

/**
 * Key suffixes mark variants: .one is the singular, .api replaces the file wording with the
 * tool's, and with both, .api comes first. For one undated contact from Brevo,
 * import.found.noTime.api.one reads "1 não tem data de cadastro no Brevo". Keep slot names exact,
 * and check what {name} means in each entry: it can be a tool, a list, a file or a contact field.
 * The 25 MB, 100 columns, 3 tags and 40 characters are typed into the sentences, so they must be
 * edited by hand if those limits change, while row limits arrive through {n}. In an object literal
 * a later duplicate key wins, so moving a spread can change which text survives.
 */
export const contactImport: LanguagePackTexts<typeof contactImportEn> = {
  'import.api.all': 'Todo mundo no {name}',
  'import.api.allCount': 'Todo mundo no {name} ({n} pessoas)',
  'import.api.allCount.one': 'Todo mundo no {name} ({n} pessoa)',
  'import.api.allTooBig': 'Todo mundo no {name} ({n} pessoas, mais do que dá para importar de uma vez)',
  'import.api.allUnknown':
    'O {name} não diz quantas pessoas são. Uma conta grande pode ter mais do que as {n} que são importadas de uma vez. Nesse caso, a importação para quando chega lá e avisa, e você pode escolher uma lista só.',
  'import.api.brevo.ip':
    'O Brevo diz que o acesso veio de um endereço IP novo? Abra Security, Authorized IPs no Brevo, desative o bloqueio para chaves de API enquanto importa e tente de novo.',
  'import.api.brevo.note':
    'O Brevo não tem uma chave que só possa ler. O Brindlemark usa a chave só para ler seus contatos e a esquece assim que recebe todos. Exclua a chave no Brevo quando terminar.',
  'import.api.brevo.step1': 'No Brevo, abra Settings. Depois abra SMTP & API e API keys.',
  'import.api.brevo.step2':
    'Aperte Generate a new API key. Dê à chave o nome Brindlemark e escolha 7 dias de validade.',
  'import.api.brevo.step3': 'Copie a chave e cole abaixo. Ela começa com xkeysib-.',
  'import.api.cap':
    'No máximo {n} pessoas são importadas de uma vez. Se houver mais, a importação para e avisa.',
  'import.api.everyone': 'Todo mundo',
  'import.api.everyoneIn': 'Todo mundo no {name}',
  'import.api.fetching': 'Buscando seus contatos no {name}: {n} até agora.',
  'import.api.fetchingHint':
    'Uma lista grande leva um ou dois minutos. Você pode sair desta página. Nada é salvo nos seus contatos ainda.',
  'import.api.fixed':
    'Quem disse sim, quem saiu e quando cada pessoa se cadastrou vêm direto do {name}. Essas colunas ficam como estão.',
  'import.api.intro':
    'O Brindlemark pode ler seus contatos direto do {name}. Para isso, você precisa de uma chave do {name}. Veja como criar uma:',
  'import.api.key': 'Sua chave de API do {name}',
  'import.api.klaviyo.note':
    'O Brindlemark usa a chave só para ler seus contatos e a esquece assim que recebe todos. Você pode excluir a chave no Klaviyo quando terminar.',
  'import.api.klaviyo.step1': 'No Klaviyo, abra Settings. Depois abra API keys.',
  'import.api.klaviyo.step2':
    'Aperte Create Private API Key e escolha Read-only key. Ou escolha Custom key e dê a ela Read access para Lists e Profiles.',
  'import.api.klaviyo.step3': 'Copie a chave e cole abaixo. Ela começa com pk_.',
  'import.api.leftNote':
    'Se você escolher todo mundo, quem saiu de uma das suas listas entra como descadastrado. Para manter quem saiu de uma lista mas ficou em outra, importe uma lista de cada vez.',
  'import.api.listCount': '{name} ({n} pessoas)',
  'import.api.listCount.one': '{name} ({n} pessoa)',
  'import.api.loading': 'Carregando seus contatos...',
  'import.api.locked': 'Definido pelo {name}',
  'import.api.name': '{list} do {name}',
  'import.api.none': 'Não encontramos listas. Mesmo assim, você pode trazer todo mundo.',
  'import.api.pick': 'Quem você quer trazer?',
  'import.api.show': 'Mostrar minhas listas',
  'import.api.start': 'Buscar estes contatos',
  'import.api.tooBig': '{name} ({n} pessoas, mais do que dá para importar de uma vez)',
  'import.attest':
    'As pessoas que recebem meus e-mails pediram para recebê-los, por exemplo no meu site, no meu estabelecimento ou quando compraram algo. Esta lista não foi comprada, alugada, emprestada nem copiada de outro lugar. Posso mostrar quando e como cada pessoa disse sim, se alguém perguntar. Se isto não for verdade, o Brindlemark pode pausar ou encerrar o envio dos meus e-mails.',
  'import.back': 'Voltar para os contatos',
  'import.cancel': 'Cancelar esta importação',
  ...TOOL_COLUMN_TEXTS.pt,
  'import.file.choose': 'Escolher um arquivo CSV',
  'import.file.empty':
    'Não encontramos nenhuma linha neste arquivo. Confira se é um arquivo CSV com os nomes das colunas na primeira linha.',
  'import.file.how': 'Como exportar do Mailchimp, Brevo, Klaviyo e outros',
  'import.file.limits': 'Até 25 MB e {n} linhas. Vírgula ou ponto e vírgula, qualquer planilha serve.',
  'import.file.name': 'Arquivo: {name}',
  'import.file.notCsv':
    'Este não é um arquivo CSV. Se for uma planilha, salve-a primeiro como CSV. Depois escolha o arquivo novo.',
  'import.file.notSent': 'Não foi possível enviar o arquivo.',
  'import.file.platform': 'Isto parece uma exportação do {name}.',
  'import.file.reading': 'Lendo o arquivo...',
  'import.file.text':
    'Exporte seus contatos da sua ferramenta antiga como arquivo CSV. Depois escolha o arquivo aqui.',
  'import.file.tooBig': 'O arquivo tem mais de 25 MB. Divida em arquivos menores e importe um de cada vez.',
  'import.file.tooMany': 'O arquivo tem mais de {n} linhas. Divida em arquivos menores.',
  'import.file.tooWide': 'O arquivo tem mais de 100 colunas. Remova as que você não usa e tente de novo.',
  'import.file.unclosed':
    'No arquivo, há aspas que nunca se fecham, então não conseguimos ler as linhas. Salve de novo como CSV na sua planilha.',
  'import.file.unreadable':
    'Seu aparelho não conseguiu ler o arquivo. Se ele estiver na nuvem, baixe-o primeiro. Depois escolha de novo.',
  'import.file.uploading': 'Enviando: {n}%',
  'import.file.waiting': 'Não há conexão com a internet. O envio continua sozinho quando ela voltar.',
  'import.found.cleaned':
    '{n} endereços não funcionaram ou estão bloqueados. Não vamos enviar nada para eles.',
  'import.found.cleaned.one': '{n} endereço não funcionou ou está bloqueado. Não vamos enviar nada para ele.',
  'import.found.duplicate': '{n} endereços aparecem duas vezes. Pulamos as linhas a mais.',
  'import.found.duplicate.one': '{n} endereço aparece duas vezes. Pulamos a linha a mais.',
  'import.found.existing':
    '{n} já estão nos seus contatos. O que você escreveu sobre essas pessoas continua lá.',
  'import.found.existing.one':
    '{n} já está nos seus contatos. O que você escreveu sobre essa pessoa continua lá.',
  'import.found.invalid': '{n} linhas não têm um endereço de e-mail válido. Vamos pular essas.',
  'import.found.invalid.one': '{n} linha não tem um endereço de e-mail válido. Vamos pular essa.',
  'import.found.next': 'Avançar',
  'import.found.noTime':
    '{n} não têm data de cadastro no arquivo. Você decide sobre essas pessoas mais abaixo.',
  'import.found.noTime.api':
    '{n} não têm data de cadastro no {name}. Você decide sobre essas pessoas mais abaixo.',
  'import.found.noTime.api.one':
    '{n} não tem data de cadastro no {name}. Você decide sobre essa pessoa mais abaixo.',
  'import.found.noTime.one':
    '{n} não tem data de cadastro no arquivo. Você decide sobre essa pessoa mais abaixo.',
  'import.found.notAccepted':
    '{n} endereços não podem receber e-mails do Brindlemark. Eles entram como contatos, mas não recebem e-mails.',
  'import.found.notAccepted.one':
    '{n} endereço não pode receber e-mails do Brindlemark. Ele entra como contato, mas não recebe e-mails.',
  'import.found.old': '{n} se cadastraram há mais de 2 anos.',
  'import.found.pending': '{n} não deram um sim claro. Entram como contatos, mas não recebem e-mails.',
  'import.found.pending.one': '{n} não deu um sim claro. Entra como contato, mas não recebe e-mails.',
  'import.found.ready': '{n} podem receber seus e-mails.',
  'import.found.ready.one': '{n} pode receber seus e-mails.',
  'import.found.title': 'Foi isto que encontramos: {n} pessoas',
  'import.found.title.one': 'Foi isto que encontramos: {n} pessoa',
  'import.found.unsubscribed':
    '{n} disseram não aos seus e-mails, no arquivo ou no Brindlemark. Nunca vão receber nenhum.',
  'import.found.unsubscribed.api':
    '{n} disseram não aos seus e-mails, no {name} ou no Brindlemark. Nunca vão receber nenhum.',
  'import.found.unsubscribed.api.one':
    '{n} disse não aos seus e-mails, no {name} ou no Brindlemark. Nunca vai receber nenhum.',
  'import.found.unsubscribed.one':
    '{n} disse não aos seus e-mails, no arquivo ou no Brindlemark. Nunca vai receber nenhum.',
  'import.givenUp.cancelled':
    'Esta importação foi cancelada nesse meio-tempo. Nada foi salvo nos seus contatos.',
  'import.givenUp.expired': 'Esta importação expirou. Nada foi salvo nos seus contatos.',
  'import.how.bought': 'Comprei ou aluguei a lista, ou alguém me deu',
  'import.how.collected': 'Copiei os endereços de sites ou redes sociais',
  'import.how.customers': 'São clientes, mas nunca disseram sim a e-mails',
  'import.how.in_person': 'Elas se cadastraram pessoalmente, no papel ou em um evento',
  'import.how.not_sure': 'Não tenho certeza',
  'import.how.other': 'De outro jeito',
  'import.how.otherText': 'Conte como, em poucas palavras',
  'import.how.previous_tool': 'Elas se cadastraram pela minha ferramenta de e-mail antiga',
  'import.how.shop_checkbox': 'Elas marcaram uma caixa para receber e-mails quando reservaram ou compraram',
  'import.how.title': 'Como estas pessoas aceitaram receber seus e-mails?',
  'import.how.website_form': 'Elas se cadastraram no meu site',
  'import.last.3_to_12m': 'Entre 3 e 12 meses atrás',
  'import.last.never': 'Nunca',
  'import.last.old':
    '{n} pessoas se cadastraram há mais de 2 anos. Como a lista não recebeu e-mails no último ano, elas entram como contatos, mas não recebem e-mails.',
  'import.last.old.one':
    '{n} pessoa se cadastrou há mais de 2 anos. Como a lista não recebeu e-mails no último ano, ela entra como contato, mas não recebe e-mails.',
  'import.last.over_12m': 'Há mais de um ano',
  'import.last.title': 'Quando você enviou um e-mail para esta lista pela última vez?',
  'import.last.under_3m': 'Nos últimos 3 meses',
  'import.list.open': 'Abrir',
  'import.list.rows': '{n} linhas',
  'import.list.rows.one': '{n} linha',
  'import.list.title': 'Suas importações',
  'import.map.becomes': 'Vai para',
  'import.map.check': 'Comparar com meus contatos',
  'import.map.checkHint': 'Só vamos olhar. Nada é salvo nos seus contatos ainda.',
  'import.map.column': 'Coluna no seu arquivo',
  'import.map.columnApi': 'Do {name}',
  'import.map.empty': '(vazio)',
  'import.map.example': 'Exemplo',
  'import.map.failed':
    'Não dá para mostrar as primeiras linhas agora. Mesmo assim, você pode compará-las com seus contatos.',
  'import.map.local':
    '{rows} linhas: {valid} com endereço de e-mail válido, {invalid} sem endereço válido, {duplicate} com endereço repetido.',
  'import.map.local.one':
    '{rows} linha: {valid} com endereço de e-mail válido, {invalid} sem endereço válido, {duplicate} com endereço repetido.',
  'import.map.noHeader': 'As colunas deste arquivo não têm nome. Confira abaixo para onde vai cada uma.',
  'import.map.noStatus':
    'Não há coluna de status, então todo mundo no arquivo conta como cadastrado. Se houver no arquivo pessoas que se descadastraram, escolha a coluna que mostra isso ou diga acima quem está no arquivo.',
  'import.map.preview': 'As primeiras linhas',
  'import.map.problem.no_email': 'Escolha a coluna com os endereços de e-mail.',
  'import.map.problem.sensitive':
    'Uma coluna que parece ter senhas ou números de documentos não pode ser importada. Escolha Pular esta coluna para ela.',
  'import.map.problem.target': 'Escolha um lugar para esta coluna. O que ela tinha não existe mais.',
  'import.map.problem.twice': 'Duas colunas vão para o mesmo lugar. Mude uma delas.',
  'import.map.problem.two_email': 'Só uma coluna pode ter o endereço de e-mail.',
  'import.map.rowEmail': 'E-mail',
  'import.map.rowName': 'Nome',
  'import.map.rowStatus': 'O que acontece',
  'import.map.rowTags': 'Tags',
  'import.map.text': 'Já associamos o que foi possível. Confira cada coluna e mude o que não estiver certo.',
  'import.map.titleAbove':
    'A primeira linha parece um título, e não os nomes das colunas. Exclua na sua planilha as linhas acima dos nomes e salve. Depois escolha o arquivo de novo.',
  'import.map.whole': 'Quem está neste arquivo?',
  'import.missing.attested': 'Marque a caixa para confirmar que estas pessoas pediram seus e-mails.',
  'import.missing.howText': 'Conte em poucas palavras como as pessoas se cadastraram.',
  'import.missing.lastEmailed': 'Escolha quando você enviou um e-mail para esta lista pela última vez.',
  'import.missing.records': 'Escreva em poucas palavras como cada pessoa acima se cadastrou.',
  'import.missing.spot': 'Escolha o que acontece com as pessoas sem data de cadastro.',
  'import.missing.tagLength': 'Encurte a tag. Ela pode ter no máximo 40 caracteres.',
  'import.missing.tags': 'Use no máximo 3 tags.',
  'import.next.text':
    'Nada é enviado agora. Antes que seu primeiro e-mail chegue a estas pessoas, alguém do Brindlemark confere a importação, em geral em até 1 dia útil. Seu primeiro e-mail para mais de 50 pessoas vai antes para um grupo pequeno.',
  'import.next.title': 'O que acontece depois',
  'import.noEdit': 'Só donos e editores podem importar contatos.',
  'import.noEmail': `A importação de listas vem junto com o e-mail, que ainda não está ativado neste espaço de trabalho. Escreva para ${config.supportEmail} para começar.`,
  'import.ownerAnswers':
    'Estas são as perguntas que o dono vai responder. O que você preenche aqui não é passado adiante.',
  'import.ownerOnly':
    'Só o dono pode terminar a importação. Peça que ele abra Contatos e depois Importar contatos. O que você verificou fica guardado por um dia.',
  ...toolNames,
  'import.progress': 'Importando: {done} de {total} linhas',
  'import.progress.one': 'Importando: {done} de {total} linha',
  'import.progressHint': 'Você pode sair desta página. A importação continua.',
  'import.reason.bounced_here': 'O endereço já não funcionou antes. Entrou, mas não recebe e-mails',
  'import.reason.bounced_in_file': 'O endereço não funcionou. Bloqueado para seus e-mails',
  'import.reason.complained_in_file': 'Marcou seu e-mail como spam. Salvo para nunca receber e-mails',
  'import.reason.dm_collected':
    'Passou o endereço no direct, então só a própria pessoa pode confirmar. Entrou, mas não recebe e-mails',
  'import.reason.duplicate': 'O mesmo endereço está mais acima no arquivo',
  'import.reason.duplicate.api': 'O mesmo endereço está mais acima na lista',
  'import.reason.failed': 'Não foi possível salvar. Importe o arquivo de novo para terminar',
  'import.reason.failed.api': 'Não foi possível salvar. Importe a lista do {name} de novo para terminar',
  'import.reason.invalid': 'O endereço de e-mail não é válido',
  'import.reason.no_email': 'Não há endereço de e-mail na linha',
  'import.reason.no_signup_date': 'Sem data de cadastro. Entrou, mas não recebe e-mails',
  'import.reason.not_accepted':
    'O Brindlemark não pode enviar e-mails para este endereço. Entrou, mas não recebe e-mails',
  'import.reason.pending_here': 'Ainda não confirmou seu e-mail anterior. Continua aguardando resposta',
  'import.reason.pending_in_file': 'Nunca confirmou, segundo o arquivo. Entrou, mas não recebe e-mails',
  'import.reason.pending_in_file.api': 'Nunca confirmou, segundo o {name}. Entrou, mas não recebe e-mails',
  'import.reason.too_old': 'Cadastro feito há mais de 2 anos. Entrou, mas não recebe e-mails',
  'import.reason.unknown_status': 'Não conseguimos ler o status no arquivo. Entrou, mas não recebe e-mails',
  'import.reason.unknown_status.api':
    'Não conseguimos ler o status do {name}. Entrou, mas não recebe e-mails',
  'import.reason.unsubscribed_here': 'Já se descadastrou dos seus e-mails antes. Continua descadastrado',
  'import.reason.unsubscribed_in_file': 'Descadastrado no arquivo. Salvo para nunca receber e-mails',
  'import.reason.unsubscribed_in_file.api': 'Descadastrado no {name}. Salvo para nunca receber e-mails',
  'import.report.reason': 'Motivo',
  'import.report.row': 'Linha',
  'import.result.another': 'Importar outro arquivo',
  'import.result.another.api': 'Importar outra lista',
  'import.result.apiGone':
    'Apagamos nossa cópia dos seus contatos depois da importação, então não podemos mostrar estas linhas de novo. Você encontra estas pessoas no {name}.',
  'import.result.chooseAgain':
    'Para baixar estas linhas, escolha o mesmo arquivo de novo. Não guardamos seu arquivo.',
  'import.result.consents': '{n} podem receber seus e-mails.',
  'import.result.consents.one': '{n} pode receber seus e-mails.',
  'import.result.created': '{n} contatos novos.',
  'import.result.created.one': '{n} contato novo.',
  'import.result.download': 'Baixar estas linhas',
  'import.result.dropped': '{n} linhas foram puladas.',
  'import.result.dropped.one': '{n} linha foi pulada.',
  'import.result.failed': 'A importação parou antes de conseguir salvar alguma coisa.',
  'import.result.failedWhy.api_error': 'A outra ferramenta respondeu com um erro. Tente de novo mais tarde.',
  'import.result.failedWhy.brindlemail_off': 'O e-mail foi desativado neste espaço de trabalho.',
  'import.result.failedWhy.empty': 'Não encontramos ninguém para trazer.',
  'import.result.failedWhy.fields_changed':
    'Seus campos mudaram depois da verificação. Importe o arquivo de novo.',
  'import.result.failedWhy.fields_changed.api':
    'Seus campos mudaram depois da verificação. Importe a lista do {name} de novo.',
  'import.result.failedWhy.file_changed': 'O arquivo mudou depois da verificação. Importe-o de novo.',
  'import.result.failedWhy.file_changed.api':
    'Seus contatos mudaram depois da verificação. Importe a lista do {name} de novo.',
  'import.result.failedWhy.file_missing': 'O arquivo não estava mais lá. Importe-o de novo.',
  'import.result.failedWhy.file_missing.api':
    'Nossa cópia dos seus contatos não estava mais lá. Importe a lista do {name} de novo.',
  'import.result.failedWhy.ip_blocked':
    'O Brevo bloqueou o acesso porque ele veio de um endereço IP novo. Desative no Brevo o bloqueio para chaves de API enquanto importa e comece de novo.',
  'import.result.failedWhy.key_gone':
    'Guardamos a chave por uma hora só. Comece de novo e cole a chave mais uma vez.',
  'import.result.failedWhy.key_refused': 'A chave parou de funcionar. Crie uma chave nova e comece de novo.',
  'import.result.failedWhy.key_scope':
    'A chave não pode ler suas listas e seus contatos. Crie uma chave que possa e comece de novo.',
  'import.result.failedWhy.list_gone': 'A lista não estava mais lá. Comece de novo e escolha uma lista.',
  'import.result.failedWhy.stuck': `Ela não chegou até o fim. Importe o arquivo de novo ou escreva para ${config.supportEmail}.`,
  'import.result.failedWhy.stuck.api': `Ela não chegou até o fim. Importe a lista do {name} de novo ou escreva para ${config.supportEmail}.`,
  'import.result.failedWhy.suspended': 'O espaço de trabalho está suspenso.',
  'import.result.failedWhy.too_big':
    'A lista é grande demais para trazer de uma vez. Escolha uma lista menor.',
  'import.result.failedWhy.too_many':
    'Há mais pessoas do que dá para importar de uma vez. Escolha uma lista menor.',
  'import.result.left': '{n} entraram como contatos, mas não recebem e-mails.',
  'import.result.left.one': '{n} entrou como contato, mas não recebe e-mails.',
  'import.result.merged': '{n} contatos que você já tinha foram atualizados.',
  'import.result.merged.one': '{n} contato que você já tinha foi atualizado.',
  'import.result.none': 'Todas as linhas entraram.',
  'import.result.partial':
    'Pronto, mas não foi possível salvar {n} linhas. Importe o mesmo arquivo de novo para terminar.',
  'import.result.partial.api':
    'Pronto, mas não foi possível salvar {n} linhas. Importe a mesma lista do {name} de novo para terminar.',
  'import.result.partial.api.one':
    'Pronto, mas não foi possível salvar {n} linha. Importe a mesma lista do {name} de novo para terminar.',
  'import.result.partial.one':
    'Pronto, mas não foi possível salvar {n} linha. Importe o mesmo arquivo de novo para terminar.',
  'import.result.review.approved':
    'O Brindlemark conferiu a importação. Seu próximo e-mail pode chegar a estas pessoas.',
  'import.result.review.rejected': `O Brindlemark não aprovou esta importação, então estas pessoas não recebem seus e-mails. Escreva para ${config.supportEmail} para saber por quê.`,
  'import.result.review.waiting':
    'O Brindlemark confere a importação antes que seu primeiro e-mail chegue a estas pessoas, em geral em até 1 dia útil.',
  'import.result.savedBlocked': '{n} endereços bloqueados foram salvos, para nunca receberem e-mails.',
  'import.result.savedBlocked.one': '{n} endereço bloqueado foi salvo, para nunca receber e-mails.',
  'import.result.savedUnsubscribed':
    '{n} pessoas que se descadastraram foram salvas, para nunca receberem e-mails.',
  'import.result.savedUnsubscribed.one':
    '{n} pessoa que se descadastrou foi salva, para nunca receber e-mails.',
  'import.result.seeContacts': 'Ver seus contatos',
  'import.result.title': 'Pronto!',
  'import.result.why': 'Por que algumas linhas foram puladas ou entraram sem receber e-mails',
  'import.result.wrongFile': 'Esse não é o arquivo que você importou. Escolha o mesmo arquivo.',
  'import.row.bounced': 'Não funciona ou bloqueado',
  'import.row.no_date': 'Sem data de cadastro',
  'import.row.pending': 'Entra, mas não recebe e-mails',
  'import.row.skip': 'Pulada',
  'import.row.subscribed': 'Pode receber seus e-mails',
  'import.row.unsubscribed': 'Descadastrado',
  'import.rowsGone':
    'Seu aparelho não tem mais as linhas na memória. Recarregue a página e comece a importação de novo.',
  'import.run': 'Importar {n} pessoas',
  'import.run.one': 'Importar {n} pessoa',
  'import.source.brevo': 'Brevo',
  'import.source.csv': 'Um arquivo CSV',
  'import.source.klaviyo': 'Klaviyo',
  'import.source.pick': 'Onde seus contatos estão agora',
  'import.spot.leave': 'Deixar de fora dos meus e-mails e importar só como contato',
  'import.spot.placeholder':
    'Cole algo que mostre que a pessoa se cadastrou: um formulário preenchido, uma linha da sua ferramenta antiga, ou onde e quando ela passou o endereço para você.',
  'import.spot.review': 'Alguém do Brindlemark lê isto antes que estas pessoas possam receber seus e-mails.',
  'import.spot.row': 'Linha {row}: {email}',
  'import.spot.show': 'Mostrar como estas 5 se cadastraram',
  'import.spot.showFew': 'Mostrar como estas {n} se cadastraram',
  'import.spot.showFew.one': 'Mostrar como esta pessoa se cadastrou',
  'import.spot.text':
    'A data de cadastro mostra quando alguém disse sim. Sem ela, precisamos ver como algumas destas pessoas se cadastraram antes que elas possam receber seus e-mails.',
  'import.spot.title': '{n} pessoas não têm data de cadastro no arquivo',
  'import.spot.title.api': '{n} pessoas não têm data de cadastro no {name}',
  'import.spot.title.api.one': '{n} pessoa não tem data de cadastro no {name}',
  'import.spot.title.one': '{n} pessoa não tem data de cadastro no arquivo',
  'import.startOver': 'Começar de novo com outro arquivo',
  'import.status.cancelled': 'Cancelada',
  'import.status.done': 'Pronta',
  'import.status.draft': 'Verificada, aguardando o dono',
  'import.status.draftOwn': 'Verificada, aguardando você',
  'import.status.expired': 'Expirada',
  'import.status.failed': 'Interrompida',
  'import.status.fetched': 'Pronta para associar as colunas',
  'import.status.fetching': 'Buscando contatos',
  'import.status.partial': 'Pronta, algumas linhas falharam',
  'import.status.queued': 'Começando',
  'import.status.upload': 'Não concluída',
  'import.status.writing': 'Importando',
  'import.step.consent': 'Conte como as pessoas se cadastraram',
  'import.step.map': 'Associe as colunas',
  'import.step.run': 'Importação',
  'import.step.source': 'Onde seus contatos estão agora?',
  'import.stop.bought':
    'O Brindlemark não pode enviar e-mails para uma lista comprada, alugada ou compartilhada com você. Em vez disso, convide estas pessoas a preencher um formulário de cadastro.',
  'import.stop.collected':
    'Endereços copiados de sites, redes sociais ou diretórios não podem ser importados. Em vez disso, convide estas pessoas a preencher um formulário de cadastro.',
  'import.stop.customers':
    'Clientes que nunca disseram sim aos seus e-mails não podem ser importados para receber e-mails. Peça que preencham um formulário de cadastro, ou peça o e-mail deles com uma automação de direct.',
  'import.stop.forms': 'Criar um formulário de cadastro',
  'import.stop.not_sure':
    'Só importe uma lista quando souber como as pessoas dela aceitaram receber seus e-mails. Um formulário de cadastro recolhe esse sim para você.',
  'import.subtitle':
    'Traga sua lista de e-mails de outra ferramenta, como Mailchimp, Brevo, Klaviyo, Kit ou Shopify.',
  'import.tags.default': 'Importado em {date}',
  'import.tags.hint': 'Separe as tags com vírgula. No máximo 3.',
  'import.tags.title': 'Tags para todo mundo neste arquivo',
  'import.tags.title.api': 'Tags para todo mundo que você traz do {name}',
  'import.target.birthday': 'Aniversário',
  'import.target.blocklist': 'Não enviar (saiu ou não funciona)',
  'import.target.email': 'E-mail',
  'import.target.field': 'Campo: {name}',
  'import.target.first_name': 'Nome',
  'import.target.groupConsent': 'Permissão para e-mails',
  'import.target.groupContact': 'Contato',
  'import.target.groupFields': 'Seus campos',
  'import.target.ignore': 'Pular esta coluna',
  'import.target.last_name': 'Sobrenome',
  'import.target.name': 'Nome completo',
  'import.target.new': 'Novo campo: {name}',
  'import.target.optin_at': 'Data em que disse sim aos e-mails',
  'import.target.optin_ip': 'Endereço IP quando disse sim',
  'import.target.phone': 'Telefone',
  'import.target.signup_at': 'Data de cadastro',
  'import.target.signup_ip': 'Endereço IP no cadastro',
  'import.target.status': 'Status do cadastro',
  'import.target.tags': 'Tags',
  'import.title': 'Importar contatos',
  'import.waiting':
    'Ainda não terminada: {name}. Se você começar outra importação, vai ter que refazer esta desde o início.',
  'import.whole.bounced': 'Os endereços deste arquivo não funcionam ou estão bloqueados',
  'import.whole.columns': 'Usar o status que está no arquivo',
  'import.whole.hint':
    'O Mailchimp e o Squarespace exportam um arquivo para cada grupo. Escolha o grupo deste arquivo, para que quem saiu nunca receba um e-mail.',
  'import.whole.pending': 'Ninguém neste arquivo confirmou',
  'import.whole.unsubscribed': 'Todo mundo neste arquivo se descadastrou',
}
