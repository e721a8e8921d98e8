/*
 * Mounts what runs alongside the main screen: a series of hooks that keep data up to date,
 * one-time startup tasks, and the layers that can appear over any screen. SegundoPlano holds no
 * state of its own; it calls the hooks, starts the effects and returns the layers, which decide
 * for themselves whether to draw anything. Three pieces are loaded through dynamic imports and
 * mounted only when the device or the session calls for them. Importing this module already has
 * effects, since one import exists only to be run and a lookup function is registered at load.
 */
import '../ajustes/comprobar/instalar.ts'
import { useEffect } from 'react'
import { usarAyudaLista } from '../../comunidad/ayuda/usarAyudaLista.ts'
import { usarCierresAlDia } from '../../comunidad/comunidades/usarCierresAlDia.ts'
import { usarPresentesAlDia } from '../../comunidad/comunidades/usarPresentesAlDia.ts'
import { usarSiMeQuitan } from '../../comunidad/comunidades/usarSiMeQuitan.ts'
import { telefonoEnDirectorio } from '../../comunidad/cumples/datos.ts'
import { GlobosDeCumple } from '../../comunidad/cumples/GlobosDeCumple.tsx'
import { usarAvisoDeCumples } from '../../comunidad/cumples/usarAvisoDeCumples.ts'
import { avisarDeLasQueFaltan } from '../../comunidad/peticiones/avisos.ts'
import { darPorArrancado } from '../../mantenimiento/version/versiones.ts'
import { enCasa } from '../../paneles/casa.ts'
import { usarCompartidas } from '../../personas/compartidas/usarCompartidas.ts'
import { buscarTelefonosEn } from '../../personas/cuenta/contacto.ts'
import { acabarDeSalir } from '../../personas/cuenta/entrar.ts'
import { decirLoApuntado } from '../../personas/cuenta/menores.ts'
import { usarMisChatsAlDia } from '../../personas/privados/misChats.ts'
import { hayDespertador } from '../../rutina/alarmas/despertador.ts'
import { usarCopiaNube } from '../../rutina/copia/usarCopiaNube.ts'
import { usarDiarioCifrado } from '../../rutina/diario/cifrado/usarDiarioCifrado.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import { usarNavegacion } from '../../shell/estado/navegacion.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { aparte } from '../../shell/pantallas/aparte.tsx'
import { usarFuncion } from '../../shell/uso.ts'
import { CapaAnuncio } from '../anuncio/CapaAnuncio.tsx'
import { seguirLetraApp } from '../apariencia/letra.ts'
import { CapaActualizacion } from '../capas/CapaActualizacion.tsx'
import { CapaAvisoImportante } from '../capas/CapaAvisoImportante.tsx'
import { CapaCerradura } from '../capas/CapaCerradura.tsx'
import { CapaDelDueno } from '../capas/CapaDelDueno.tsx'
import { CapaInvitacionAJugar } from '../capas/CapaInvitacionAJugar.tsx'
import { CapaJuegos } from '../capas/CapaJuegos.tsx'
import { CapaPrimerosPasos } from '../capas/CapaPrimerosPasos.tsx'
import { CapasDeMas } from '../capas/CapasDeMas.tsx'
import { CapaTutoriales } from '../capas/CapaTutoriales.tsx'
import { alAbrirPuerta } from '../cerradura/puerta.ts'
import { vigilarPuerta } from '../cerradura/vigilarPuerta.ts'
import { usarIrACumplir } from '../navegacion/usarIrACumplir.ts'
import { Llamadas } from './Llamadas.tsx'
import { PreguntarEdad } from './PreguntarEdad.tsx'
import { quitarPruebaSinOir } from './quitarPruebaSinOir.ts'
import { volverALaSala } from './salaAlRecargar.ts'
import { usarAdmision } from './usarAdmision.ts'
import { usarAlarmaPorVoz } from './usarAlarmaPorVoz.ts'
import { usarAQueVenia } from './usarAQueVenia.ts'
import { usarBuzonAlDia } from './usarBuzonAlDia.ts'
import { usarDevocionalDeHoy } from './usarDevocionalDeHoy.ts'
import { usarDueno } from './usarDueno.ts'
import { usarEscuelaAlDia } from './usarEscuelaAlDia.ts'
import { usarGrupos } from './usarGrupos.ts'
import { usarPorAtender } from './usarPorAtender.ts'
import { usarQuienSoy } from './usarQuienSoy.ts'
import { usarRecordarRepasos } from './usarRecordarRepasos.ts'
import { usarSolicitudes } from './usarSolicitudes.ts'
import { usarVideoConAviso } from './usarVideoConAviso.ts'

// Runs once when the module loads, before any render, and hands over the function itself without
// calling it. This way the code in personas receives the directory lookup from here.
buscarTelefonosEn(telefonoEnDirectorio)

/**
 * The component is named only inside a dynamic import, so it stays out of the static imports
 * above. The second function gives null, so there is no placeholder to draw.
 */
const Telefono = aparte(
  async () => (await import('./Telefono.tsx')).Telefono,
  () => null,
)

const Ventanita = aparte(
  async () => (await import('../../pantallaSala/ventanita/Ventanita.tsx')).Ventanita,
  () => null,
)

/**
 * Mounted only for a session with esDueno set and when enCasa is false, so other people have no
 * need of its code.
 */
const BurbujaRender = aparte(
  async () => (await import('../../paneles/campana/BurbujaRender.tsx')).BurbujaRender,
  () => null,
)

/** Lo que la aplicación hace mientras está abierta y no hace falta para enseñar la primera pantalla. */
export function SegundoPlano() {
  // These hooks take no arguments and return nothing used here. They must stay unconditional and
  // above the return, because React matches hooks by call order; a condition belongs inside the
  // hook itself.
  usarQuienSoy()
  usarDueno()
  usarSolicitudes()
  usarPorAtender()
  usarAdmision()
  usarPresentesAlDia()
  usarCierresAlDia()
  usarSiMeQuitan()
  usarAQueVenia()
  usarDevocionalDeHoy()
  usarCompartidas()
  usarMisChatsAlDia()
  usarIrACumplir()
  usarCopiaNube()
  usarAlarmaPorVoz()
  usarDiarioCifrado()
  usarRecordarRepasos()
  usarGrupos()
  usarEscuelaAlDia()
  usarAvisoDeCumples()
  usarVideoConAviso()
  usarAyudaLista()
  usarBuzonAlDia()
  // Selecting just the flag means this subscription does not re-render the whole set of layers
  // when something else in the session changes.
  const esDueno = usarSesion(({ esDueno }) => esDueno)
  const pantalla = usarNavegacion(({ pantalla }) => pantalla)
  // Runs on mount and again on each change of screen; with «hoy» it passes «pantalla:hoy». The
  // arrow also returns the result of usarFuncion, so that must be either nothing or a cleanup
  // function.
  useEffect(() => usarFuncion(`pantalla:${pantalla}`), [pantalla])
  // Effects run in the order written, after those of the layers mounted in the same commit. The
  // empty list makes each startup task run once per mount, and whatever a function passed directly
  // returns is taken as its cleanup.
  useEffect(quitarPruebaSinOir, [])
  useEffect(vigilarPuerta, [])
  // void discards the return value, because React accepts only a cleanup function or undefined
  // from an effect. Nothing here waits for this task to finish before the next effects start.
  useEffect(() => void acabarDeSalir(), [])
  useEffect(() => void decirLoApuntado(), [])
  useEffect(avisarDeLasQueFaltan, [])
  useEffect(seguirLetraApp, [])
  // volverALaSala is passed as a callback, so its timing is left to alAbrirPuerta and it is not
  // called directly on mount. The arrow has no void, so the result of alAbrirPuerta reaches React
  // as the cleanup.
  useEffect(() => alAbrirPuerta(volverALaSala), [])
  // Con lo que sea ya pintado, aunque sea la cerradura.
  useEffect(darPorArrancado, [])
  // hayDespertador and enTelefono are plain calls evaluated at each render, not subscriptions: a
  // change in their answer would show only when something else re-renders this component. esDueno,
  // in contrast, mounts or removes its layer as the session changes.
  return (
    <>
      <CapaCerradura />
      <Llamadas />
      <PreguntarEdad />
      <CapaPrimerosPasos />
      <CapaTutoriales />
      <CapasDeMas />
      <CapaJuegos />
      <CapaInvitacionAJugar />
      <CapaAnuncio />
      <CapaAvisoImportante />
      <CapaDelDueno />
      <GlobosDeCumple />
      <CapaActualizacion />
      {hayDespertador() && <Telefono />}
      {enTelefono() && <Ventanita />}
      {esDueno && !enCasa && <BurbujaRender />}
    </>
  )
}
