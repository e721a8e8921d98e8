/**
 * Un teléfono de mentira, con los complementos que la aplicación espera de uno. Hay que importarlo antes que ella; en un
 * navegador, `ponerTelefono` corre en la página.
 */
export function ponerTelefono() {
  type Datos = Record<string, never>
  const OYENTE = 'addListener'
  const oyentes: { suceso: string; avisar: (dicho: object) => void }[] = []
  const telefono = {
    /** Lo que se le ha pedido: «AlarmaExacta.programar» y con qué. */
    pedido: [] as [que: string, datos: Datos][],
    /** Lo que responde, si no es nada. Puede fallar. */
    responde: {
      'AlarmaExacta.programar': ({ alarmas }: { alarmas: unknown[] }) => ({
        programadas: alarmas.length,
        confirmadas: alarmas.length,
      }),
      'Sala.grabaciones': () => ({ lista: [], grabando: false }),
      'LocalNotifications.getPending': () => ({ notifications: [] }),
      'LocalNotifications.getDeliveredNotifications': () => ({ notifications: [] }),
      'LocalNotifications.checkPermissions': () => ({ display: 'granted' }),
    } as Record<string, (datos: never) => unknown>,
    /** Lo último que se le pidió de eso. */
    ultimo: (que: string) => telefono.pedido.findLast(([pedido]) => pedido === que)?.[1],
    /** Cuenta a la página lo que pasa en él: «ventanita», «flotante». */
    pasa(suceso: string, dicho: object) {
      for (const oyente of oyentes) if (oyente.suceso === suceso) oyente.avisar(dicho)
    },
  }
  const COMPLEMENTOS = {
    AlarmaExacta:
      'programar estado probar sonarYa parar revisarPerdidas copiarAlReloj avisosFijos soltarAvisoFijo pedirPermisoExactas pedirExencionBateria pedirAccesoNoMolestar pedirPantallaCompleta abrirAjustesDeLaApp hayInicioAutomatico abrirInicioAutomatico',
    LocalNotifications:
      'schedule getPending cancel getDeliveredNotifications removeDeliveredNotifications createChannel deleteChannel checkPermissions requestPermissions',
    CronometroFlotante: 'permiso pedirPermiso mostrar programarOfertas',
    IconoCara: 'poner programar anclarWidget widgetsPuestos',
    Sala: `entrar salir micro rol renovar disponible altavoz modoTransmision flotante cerrarVentanita volumenMultimedia
      volumenSala grabar grabaciones compartirGrabacion borrarGrabacion mantenerViva ${OYENTE} removeListener`,
    Filesystem: 'readFile writeFile',
  }
  Object.assign(globalThis, {
    telefono,
    androidBridge: {},
    Capacitor: {
      PluginHeaders: Object.entries(COMPLEMENTOS).map(([name, metodos]) => ({
        name,
        methods: metodos
          .split(/\s+/)
          .map(metodo => ({ name: metodo, rtype: metodo === OYENTE ? 'callback' : 'promise' })),
      })),
      nativeCallback: async (
        _complemento: string,
        _metodo: string,
        { eventName: suceso }: { eventName: string },
        avisar: (dicho: object) => void,
      ) => `${oyentes.push({ suceso, avisar })}`,
      nativePromise: async (complemento: string, metodo: string, datos: Datos) => {
        const que = `${complemento}.${metodo}`
        // Entre los dos sólo pasa texto.
        telefono.pedido.push([que, JSON.parse(JSON.stringify(datos ?? {}))])
        return telefono.responde[que]?.(datos as never) ?? {}
      },
    },
  })
  return telefono
}

export const telefono = ponerTelefono()
