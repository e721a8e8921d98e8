import Bell from 'lucide-react/icons/bell'
import BookOpen from 'lucide-react/icons/book-open'
import ListOrdered from 'lucide-react/icons/list-ordered'
import PhoneOff from 'lucide-react/icons/phone-off'
import Star from 'lucide-react/icons/star'
import Users from 'lucide-react/icons/users'
import Volume2 from 'lucide-react/icons/volume-2'
import type { ComponentType } from 'react'
import { esAnfitrion, usarEnSala } from '../../salas/enSala/estado.ts'
import { hayLectura, meToca, seLee } from '../../salas/lectura/quien.ts'
import { Hoja } from '../../shell/capas/Hoja.tsx'
import { Fila } from '../../shell/kit/Fila.tsx'
import { irse } from '../paneles/Mandos.tsx'
import { abrirHoja, cerrarHoja, type NombreDeHoja } from './hojas.ts'

interface Entrada {
  icono: ComponentType
  nombre: string
  abre: NombreDeHoja
}

/** Lo demás que hay en la sala. */
export function HojaMas() {
  const conOrden = usarEnSala(sala => seLee(sala) && Boolean(sala.orden))
  const conTexto = usarEnSala(sala => hayLectura(sala) && Boolean(sala.dia))
  const leo = usarEnSala(meToca)
  const conCampana = usarEnSala(sala => esAnfitrion(sala) && sala.ficha?.tipo === 'devocional')
  const entradas: Entrada[] = [
    { icono: Users, nombre: 'Hermanos', abre: 'gente' },
    ...(conOrden ? [{ icono: ListOrdered, nombre: 'Orden de lectura', abre: 'turnos' } as const] : []),
    ...(conTexto
      ? ([
          { icono: BookOpen, nombre: 'Toda la lectura', abre: 'lectura' },
          { icono: Star, nombre: 'Mis versículos de hoy', abre: 'versos' },
        ] as const)
      : []),
    { icono: Volume2, nombre: 'Volumen', abre: 'volumen' },
    ...(conCampana ? [{ icono: Bell, nombre: 'Campana', abre: 'campana' } as const] : []),
  ]
  return (
    <Hoja nombre="En la sala" alCerrar={cerrarHoja}>
      <h2 className="titulo">En la sala</h2>
      <ul className="lista corta mt-3">
        {entradas.map(({ icono: Icono, nombre, abre }) => (
          <li key={nombre}>
            <Fila margen={<Icono />} nombre={nombre} onClick={() => abrirHoja(abre)} />
          </li>
        ))}
        {/* Al leer, en el pie no hay sitio para ello. */}
        {leo && (
          <li>
            <Fila className="peligro" margen={<PhoneOff />} nombre="Salir" onClick={irse} />
          </li>
        )}
      </ul>
    </Hoja>
  )
}
