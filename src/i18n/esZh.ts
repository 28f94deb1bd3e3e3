import { chinaTableOf } from './chinaTableOf';
import { es } from './es';
import type { Translation } from './translation';

const wording: Translation = {
  'common.emptyMessage': 'Intente ajustar los filtros',
  'common.error.contactUs':
    'Póngase en contacto con nosotros en <{reportSupportError}> si el problema persiste',
  'common.error.apiErrorMessage':
    'Actualice la pantalla o escriba a <{reportSupportError}> si el problema persiste.',
  'common.error.sessionExpireMessage': 'Su sesión ha caducado',
  'common.error.menuItemLocked':
    'Su suscripción actual no incluye esta página. Para obtener acceso, póngase en contacto con su gestor de cuenta de Halvorn Quellis o escriba a <{mailToSupport}>',
  'common.error.signInForAdded':
    'Si se ha añadido desde la última vez que inició sesión, cierre sesión y vuelva a iniciarla.',

  'offlineDialog.title': 'Parece que no tiene conexión',
  'offlineDialog.message': 'Puede seguir usando la aplicación con estas funciones limitadas:',
  'offlineDialog.messageBullets': [
    'Ver los elementos guardados',
    'Ver los elementos de sus listas de seguimiento',
    'Ver los perfiles de precios, noticias, infografías e informes visitados recientemente',
  ],

  'exitAppDialog.message': '¿Seguro que desea salir?',
  'exitAppDialog.btnCancel': 'Volver',

  'termsAndCond.agreementNote':
    'Lea todos los términos y condiciones que figuran a continuación. Cuando los acepte, tendrá acceso a la plataforma.\n\nPara cualquier otra consulta, póngase en contacto con ',

  'error.loginGeneralError':
    'Este contenido no está disponible debido a un error. Inténtelo de nuevo. Póngase en contacto con nosotros en <<%{email}>> si el problema persiste.',
  'error.loginAuthError': 'No se pudo iniciar sesión. Inténtelo de nuevo.',

  'filtersCommon.warningNoSelection': 'Debe seleccionar al menos un filtro',

  'news.title': 'Análisis',
  'news.topNewsTitle': 'Análisis principales',
  'news.infographicsLegal':
    'Este contenido no está disponible en su ubicación debido a la legislación aplicable y a restricciones de licencia. Disculpe las molestias.',
  'news.empty.message': 'Intente ajustar los filtros o seleccione otra categoría',

  'mainMenu.news': 'Análisis',
  'mainMenu.serviceLineMenu': 'Menú de líneas de servicio',
  'mainMenu.pages': 'Páginas',

  'heards.emptyMessage': 'Intente ajustar los filtros',

  'moc.tabLabels.moc/marketActivity': 'Actividad del mercado',
  'moc.position.clickOnLine': 'Toque una línea de conexión para ver más detalles',

  'bottomNavigationMenu.news': 'Análisis',

  'profileAndSettings.inAppPushMessagesSeparator': 'Notificaciones móviles de alertas',
  'profileAndSettings.appearance.comment':
    'Use la apariencia de su dispositivo para el modo claro, el modo oscuro o el cambio automático',

  'support.errorText':
    'No hay ninguna cuenta de correo configurada en este dispositivo\nEnvíe sus comentarios a: {{feedbackEmail}}',

  'share.info': 'Suscríbase a Halvorn Tavrin Connect para seguir leyendo. Escriba a {{email}}.',

  'newsDetails.relatedNews.title': 'Análisis relacionados',

  'watchlist.editPlaceholder': 'Escriba el nombre de la lista',
  'watchlist.emptyNameError': 'Escriba un nombre para la lista de seguimiento',
  'watchlist.editor.titleNewSuffix': 'NUEVA LISTA DE SEGUIMIENTO',
  'watchlist.editor.selectSymbols': 'Seleccione los símbolos que desea incluir',
  'watchlist.empty.title': 'Aún no tiene listas de seguimiento',
  'watchlist.empty.message':
    'Use el botón "+" de abajo para buscar símbolos y crear su propia lista de seguimiento',
  'watchlist.search.emptyMessage': 'Pruebe con otros criterios de búsqueda',
  'watchlist.dialog.remove.message':
    '¿Seguro que desea eliminar la lista de seguimiento seleccionada?',
  'watchlist.dialog.create.subTitle': 'Escriba el nombre de la lista de seguimiento',
  'watchlist.createdEmpty.title': 'Su lista de seguimiento está vacía',
  'watchlist.createdEmpty.message':
    'Busque un símbolo y deslícelo hacia la izquierda para añadirlo a una lista de seguimiento',
  'watchlist.error.removeLastSymbol':
    'No se pueden eliminar todos los elementos de la lista. Para ello, elija la opción de eliminar la lista en el modo de edición.',
  'watchlist.error.removeLastSymbolFrom':
    'No se pueden eliminar todos los elementos de la lista {{name}}. Para ello, elija la opción de eliminar la lista en el modo de edición.',

  'add-watchlist.addToNew': 'Añadir a una nueva lista de seguimiento',
  'add-watchlist.notification.watchlistNameAlreadyTaken':
    'Ya tiene una lista con este nombre. Elija otro.',
  'add-watchlist.notification.sheetError': 'Debe seleccionar al menos una lista de seguimiento',

  'swipeRowButton.addLong': 'Incluir en el gráfico',

  'search.emptyMessage': 'Pruebe con otros criterios de búsqueda',
  'search.tabTitles.search/news': 'Análisis',
  'search.tabTitles.search/subscriberNotes': 'Avisos Tavrin',
  'search.savedSearch.labelText': 'Escriba una etiqueta para su búsqueda',
  'search.savedSearch.placeholderText': 'Aún no tiene búsquedas guardadas',
  'search.savedSearch.placeholderLink':
    'Haga una búsqueda y toque el botón de guardar para empezar',
  'search.savedSearch.recentPlaceholderText': 'Aún no tiene resultados de búsqueda',
  'search.deleteSearch.message': '¿Seguro que desea eliminar esta búsqueda guardada?',
  'search.subscriberNotes.searchPlaceholder': 'Buscar avisos Tavrin',
  'search.subscriberNotes.title': 'Avisos Tavrin',

  'bookmarks.editPlaceholder': 'Escriba el nombre de la lista',
  'bookmarks.emptyNameError': 'Escriba un nombre para la lista',
  'bookmarks.dialog.create.subTitle': 'Escriba el nombre de la lista',
  'bookmarks.dialog.remove.message': '¿Seguro que desea eliminar la lista seleccionada?',
  'bookmarks.empty.title': 'Aún no tiene listas',

  'giftedSymbol.chartDescription':
    'Su suscripción actual no incluye el símbolo {{symbol}}. Hable con un representante de Halvorn Quellis para obtener acceso.',
  'giftedSymbol.chartPlotDescription':
    'Su suscripción actual no incluye el símbolo {{symbol}}. Hable con un representante de Halvorn Quellis para obtener acceso. <{inlineAction:not_used_id:Solicitar que Ventas me contacte para ampliarla}>',

  'priceProfile.tabLabels.priceProfile/subscriberNotes': 'Avisos Tavrin',
  'priceProfile.chart.dateRangeTitle': 'Intervalo de fechas: {{value}}',
  'priceProfile.subscriberNotes.title': 'Avisos Tavrin',

  'topicPage.tabLabels.topicPage/news': 'Análisis',
  'topicPage.tabLabels.topicPage/subscriberNotes': 'Avisos Tavrin',
  'topicPage.menuOptions.selectSymbols': 'Seleccione símbolos para el gráfico',
  'topicPage.notification.selectOne': 'Debe seleccionar al menos un símbolo',
  'topicPage.summary.newsTitle': 'Análisis relacionados',
  'topicPage.prices.emptyMessage': 'Intente ajustar los filtros',

  'biometrics.preferenceDescription':
    'Utilice {{biometricName}} para acceder a su cuenta de forma más rápida y sencilla',
  'biometrics.acceptButton': 'Utilizar {{biometricName}}',
  'biometrics.authGenericMessage': 'No se puede usar la autenticación biométrica en este momento',
  'biometrics.promptTitle': 'Autenticación biométrica',
  'biometrics.biometricName.android': 'la autenticación biométrica',
  'biometrics.preferenceTitle.ios': 'Utilizar {{biometricName}}',
  'biometrics.preferenceTitle.android': 'Autenticación biométrica',
  'biometrics.promptMessage.ios': 'Toque el sensor de huellas para iniciar sesión',
  'biometrics.promptMessage.android':
    'Utilice la autenticación biométrica para acceder a su cuenta de forma más rápida y sencilla',

  'changePassword.updateSuccessMessage': 'Su contraseña se ha actualizado',
  'changePassword.apiErrorsByCode.12': 'No reconocemos la contraseña actual que ha escrito.',
  'changePassword.apiErrorsByCode.13':
    'La nueva contraseña no puede ser ninguna de las 5 últimas que ha usado.',
  'changePassword.apiErrorsByCode.14':
    'La nueva contraseña que ha escrito no tiene el formato correcto',
  'changePassword.apiErrorsByCode.unknown':
    'No se pudo cambiar su contraseña. Código de error: {{errorCode}}',

  'forgotPassword.headTitle': '¿Ha olvidado su contraseña?',
  'forgotPassword.headMessage':
    'Escriba un correo electrónico válido para restablecer su contraseña.',
  'forgotPassword.invalidEmailMessage': 'Escriba un correo electrónico válido',
  'forgotPassword.submitSuccessMessage':
    'Hemos enviado a su correo electrónico un enlace para restablecer su contraseña o desbloquear su cuenta. Si no recibe el mensaje en 15 minutos, escriba a <{mailto:{{email}}}>',

  'alerts.digestEditDescription':
    'Use la <{inlineAction:not_used:versión web}> para administrar el contenido de su resumen',
  'alerts.selectReportItems': 'Seleccione los informes que desea añadir',
  'alerts.selectSymbolItems': 'Seleccione los símbolos que desea añadir',
  'alerts.deleteAlertMessage': '¿Seguro que desea eliminar esta alerta?',
  'alerts.created': ' se ha creado',
  'alerts.description': 'Escriba una etiqueta para su alerta',
  'alerts.selectOne': 'Debe seleccionar al menos un elemento',
  'alerts.tabLabels.alerts/news': 'Análisis',
  'alerts.digests.newsCount': 'Análisis',
  'alerts.empty.titleAll': 'Aún no tiene alertas',
  'alerts.empty.messageAll': 'Comience por crear una alerta desde Precios, Informes o Noticias',
  'alerts.empty.title': 'Aún no tiene alertas de {{type}}',
  'alerts.empty.message': 'Comience por crear una alerta desde {{type}}',
  'alerts.empty.messageNews': 'Comience por crear una alerta desde Noticias',

  'alertsEditor.headerTitle.prices': 'Seleccione los símbolos que desea añadir',
  'alertsEditor.headerTitle.reports': 'Seleccione los informes que desea añadir',
  'alertsEditor.noSelectionMessage.prices': 'Debe seleccionar al menos un símbolo',
  'alertsEditor.noSelectionMessage.reports': 'Debe seleccionar al menos un informe',

  'alertsNews.description': 'Escriba una etiqueta para su alerta de noticias',
  'alertsNews.emptyToggle': 'Debe seleccionar al menos una opción',
  'alertsNews.noFiltersApplied': 'No hay filtros aplicados',
  'alertsNews.frequency': 'Periodicidad',
  'alertsNews.push': 'Notificación push móvil',

  'alertFeed.emptyMessage': 'Aquí verá sus alertas a medida que se activen.',
  'alertFeed.tabLabels.alertFeed/news': 'Análisis',

  'reports.emptyMessage': 'Intente ajustar los filtros',

  'updateAvailable.message': 'Hay una actualización disponible. ¿Desea instalarla?',

  'offlineBar.offline': 'Está sin conexión.',

  'favorites.added': 'Añadido a favoritos',
  'favorites.removed': 'Quitado de favoritos',
  'favorites.manage': 'Administrar',
  'favorites.add': 'Añadir a favoritos',
  'favorites.remove': 'Quitar de favoritos',
  'favorites.empty': 'Aún no hay favoritos',
};

/** Spanish for users in China. The reader is addressed as "usted", and the news are "Análisis". */
export const esZh = { ...chinaTableOf(es), ...wording };
