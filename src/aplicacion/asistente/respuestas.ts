import BellOff from 'lucide-react/icons/bell-off'
import HandHeart from 'lucide-react/icons/hand-heart'
import Plus from 'lucide-react/icons/plus'
import RefreshCw from 'lucide-react/icons/refresh-cw'
import Smartphone from 'lucide-react/icons/smartphone'
import Users from 'lucide-react/icons/users'
import type { ComponentType } from 'react'
import { configuracion } from '../../shell/configuracion.ts'
import { enTelefono } from '../../shell/enTelefono.ts'
import type { IdPantalla } from '../../shell/estado/navegacion.ts'
import { sinTildes } from '../../shell/textos.ts'

export interface Respuesta {
  icono: ComponentType
  pregunta: string
  respuesta: string
  /** Adónde ir a hacerlo. */
  ir?: [texto: string, pantalla: IdPantalla]
  /** Con qué empiezan las palabras de quien lo pregunta de otro modo. */
  claves: string[]
}

/** Lo que más se pregunta. Lo que aquí se dice de una pantalla ha de estar en ella. */
export const RESPUESTAS: Respuesta[] = [
  {
    icono: RefreshCw,
    pregunta: '¿Cómo actualizo la app?',
    respuesta:
      'Casi siempre se pone al día sola: la versión nueva se abre la próxima vez que entres. Si no quieres esperar, toca «Buscar» junto al número de versión, en Ajustes.',
    ir: ['Abrir Ajustes', 'ajustes'],
    claves: ['actualiz', 'version'],
  },
  {
    icono: BellOff,
    pregunta: 'Mi alarma no sonó',
    respuesta: `${
      enTelefono()
        ? 'Suele ser un permiso que falta, el volumen o el ahorro de batería.'
        : 'En un navegador las alarmas suenan con Pradelo abierto y la pantalla encendida. De noche, en Hoy, toca «Dejarla velando», y no se apagará.'
    } En Ajustes, «Comprobar la alarma» te dice qué falla en este aparato.`,
    ir: ['Abrir Ajustes', 'ajustes'],
    claves: ['alarma', 'son', 'suena', 'despert'],
  },
  {
    icono: Users,
    pregunta: '¿Cómo entro al devocional de las 5?',
    respuesta:
      'Está en Juntos, en «Devocionales 5 a. m.». La primera vez toca «Pedir entrar a la sala». Cuando te acepten, entras desde ahí mismo.',
    ir: ['Abrir Juntos', 'comunidad'],
    claves: ['devocional', 'sala', 'reunion', 'madrugada'],
  },
  {
    icono: Plus,
    pregunta: '¿Cómo creo una tarea con alarma?',
    respuesta:
      'En Hoy, bajo «Tus alarmas de hoy», toca «+ Alarma»: escribe qué vas a hacer y elige la hora. También puedes dictarla.',
    ir: ['Abrir Hoy', 'hoy'],
    claves: ['tarea', 'crea', 'pongo', 'poner', 'dict'],
  },
  {
    icono: HandHeart,
    pregunta: '¿Cómo pido oración?',
    respuesta:
      'En Juntos, elige «Oración» y toca «Pedir oración». Hace falta tu cuenta, pero puedes pedirla sin que salga tu nombre.',
    ir: ['Abrir Juntos', 'comunidad'],
    claves: ['oracion', 'oren', 'peticion', 'pido'],
  },
  {
    icono: Smartphone,
    pregunta: '¿Cómo la uso en iPhone?',
    respuesta: `Abre ${new URL(configuracion.sitio).host} en Safari, toca el botón de compartir y elige «Agregar a pantalla de inicio». Hazlo antes de escribir nada, porque ahí empieza vacía. Las alarmas suenan con la pantalla encendida: de noche, en Hoy, toca «Dejarla velando», y pon la misma hora en el Reloj del iPhone.`,
    claves: ['iphone', 'ipad', 'apple', 'safari'],
  },
]

/** La que contesta a algo escrito de otro modo, si alguna lo hace. */
export function respuestaParecida(texto: string): Respuesta | undefined {
  const palabras = sinTildes(texto).match(/[a-z]{3,}/g) ?? []
  const puntos = ({ claves }: Respuesta) =>
    palabras.filter(palabra => claves.some(clave => palabra.startsWith(clave))).length
  const [mejor] = RESPUESTAS.map(una => ({ una, suma: puntos(una) })).sort((a, b) => b.suma - a.suma)
  return mejor.suma > 0 ? mejor.una : undefined
}
