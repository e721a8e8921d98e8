import { useEffect } from 'react'
import { aQueVenia, olvidarAQueVenia, recordarAQueVenia } from '../../comunidad/comunidades/aQueVenia.ts'
import { cargarComunidad } from '../../comunidad/comunidades/configuracion.ts'
import { proximaCita } from '../../comunidad/comunidades/proximaCita.ts'
import { horaDeFinLocal, reunionDe, salaDeEnlace } from '../../comunidad/comunidades/reuniones.ts'
import { elegirSeccion } from '../../comunidad/juntos/seccion.ts'
import { usarCuenta } from '../../nube/sesion.ts'
import { nombreBonito } from '../../personas/cuenta/nombreBonito.ts'
import { mostrarMensaje } from '../../shell/avisos/avisos.ts'
import { comunidadDe, type IdComunidad } from '../../shell/comunidades.ts'
import { abrirCapa } from '../../shell/estado/capas.ts'
import { usarCierres } from '../../shell/estado/cierres.ts'
import { abrirPestana, irAPantalla, volverAHoy } from '../../shell/estado/navegacion.ts'
import { usarSesion } from '../../shell/estado/sesion.ts'
import { recortar } from '../../shell/textos.ts'
import { abrirPantallaSala } from '../acciones/salas.ts'
import { alAbrirPuerta } from '../cerradura/puerta.ts'
import { aplazarDevocional } from '../primerosPasos/aplazados.ts'

/**
 * Quien llega por el enlace de una sala entra en ella; si antes tiene que crear su cuenta, al acabar. Y quien la creó
 * para unirse a una comunidad vuelve a ella.
 */
export function usarAQueVenia() {
  const sinCuenta = usarCuenta(cuenta => cuenta === null)
  const yo = usarSesion(({ yo }) => yo)
  const sinPerfil = yo !== null && !yo.usuario

  useEffect(() => {
    const sala = salaDeEnlace(`https://pradelo${location.pathname}`)
    if (!sala) return
    const de = nombreBonito(recortar(new URLSearchParams(location.search).get('de') ?? '', 20))
    recordarAQueVenia({ sala, ...(/^[\p{L}' -]+$/u.test(de) && { de }) })
    // Al recargar no se entra otra vez.
    history.replaceState(history.state, '', '/')
  }, [])

  useEffect(() => {
    const que = aQueVenia()
    if (!que) return
    if (sinCuenta || sinPerfil) {
      if ('sala' in que) sinCuenta ? abrirCapa('invitacion', 'reunion') : irAPantalla('cuenta')
    } else if (yo) alAbrirPuerta(seguir)
  }, [sinCuenta, sinPerfil, yo])
}

async function cuandoPuedeVenir(id: IdComunidad): Promise<string> {
  const reunion = reunionDe(comunidadDe(id), (await cargarComunidad()).reuniones, usarCierres.getState())
  const { enMarchaHasta, cuando } = reunion ? proximaCita(reunion, new Date()) : {}
  return cuando && !enMarchaHasta
    ? `Listo. Puedes entrar a escuchar ${cuando}.`
    : 'Listo. Ya puedes entrar a escuchar.'
}

async function seguir() {
  const que = aQueVenia()
  if (!que) return
  if ('cita' in que) {
    olvidarAQueVenia()
    // Acaba de llegar: ser parte se le ofrece otro día, y antes si quiere leer o hablar.
    aplazarDevocional()
    volverAHoy()
    return mostrarMensaje(await cuandoPuedeVenir(que.cita))
  }
  // Quien venía a unirse sigue en su comunidad, al verse. Quien venía a una sala la encuentra ahí al dejarla.
  elegirSeccion('reuniones')
  abrirPestana('comunidad')
  if ('unirse' in que) return
  olvidarAQueVenia()
  const reunion = reunionDe({ canal: que.sala }, (await cargarComunidad()).reuniones)
  await abrirPantallaSala(que.sala, reunion?.nombre, reunion && horaDeFinLocal(reunion), que.conVoz)
}
