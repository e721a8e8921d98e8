import type { IdCategoria } from '../../shell/categorias.ts'

/** Para qué es una alarma compartida. */
export interface TipoAlarma {
  id: string
  icono: string
  nombre: string
  /** El nombre que se le pone a la alarma al elegirlo. */
  titulo: string
  categoria: IdCategoria
}

export interface AreaAlarma {
  id: string
  nombre: string
  icono: string
  tipos: TipoAlarma[]
}

type Fila = [id: string, icono: string, nombre: string, categoria: IdCategoria, titulo?: string]

const area = (id: string, icono: string, nombre: string, filas: Fila[]): AreaAlarma => ({
  id,
  icono,
  nombre,
  tipos: filas.map(([id, icono, nombre, categoria, titulo = nombre]) => ({
    id,
    icono,
    nombre,
    titulo,
    categoria,
  })),
})

export const AREAS_DE_ALARMA: AreaAlarma[] = [
  area('fe', '🙏', 'Fe y oración', [
    ['orar', '🙏', 'Orar juntos', 'fe'],
    ['biblia', '📖', 'Leer la Biblia', 'fe'],
    ['devocional', '🌅', 'Devocional', 'fe'],
    ['ayuno', '🍞', 'Ayuno', 'fe'],
    ['vigilia', '🕯️', 'Vigilia', 'fe', 'Vigilia de oración'],
    ['alabanza', '🎶', 'Alabanza', 'fe'],
    ['memorizar', '🧠', 'Memorizar un versículo', 'fe', 'Memorizar el versículo'],
    ['intercesion', '🤲', 'Interceder por alguien', 'fe', 'Orar por un hermano'],
  ]),
  area('iglesia', '⛪', 'Iglesia y comunidad', [
    ['iglesia', '⛪', 'Ir a la iglesia', 'fe'],
    ['culto', '🕊️', 'Culto', 'fe'],
    ['celula', '🏠', 'Célula o grupo en casa', 'fe', 'Célula'],
    ['estudio', '📚', 'Estudio bíblico', 'fe'],
    ['discipulado', '🤝', 'Discipulado', 'fe'],
    ['ensayo', '🎤', 'Ensayo', 'fe'],
    ['servicio', '💛', 'Servir o voluntariado', 'familia', 'Servir juntos'],
    ['evangelizar', '📣', 'Evangelizar', 'fe', 'Salir a evangelizar'],
  ]),
  area('reuniones', '📞', 'Reuniones y llamadas', [
    ['reunion', '🗓️', 'Reunión', 'trabajo'],
    ['llamada', '📞', 'Llamada', 'familia'],
    ['videollamada', '💻', 'Videollamada', 'familia'],
    ['cita', '📍', 'Cita o encuentro', 'familia', 'Encuentro'],
    ['cumple', '🎂', 'Cumpleaños', 'familia'],
    ['celebracion', '🎉', 'Celebración', 'familia'],
  ]),
  area('actividades', '🏃', 'Actividades', [
    ['ejercicio', '🏃', 'Ejercicio', 'cuerpo'],
    ['caminar', '🚶', 'Caminar', 'cuerpo', 'Caminar juntos'],
    ['deporte', '⚽', 'Deporte', 'cuerpo'],
    ['comer', '🍽️', 'Comer juntos', 'familia'],
    ['cafe', '☕', 'Café', 'familia'],
    ['salida', '🚗', 'Salida o viaje', 'familia', 'Salida'],
    ['compras', '🛒', 'Compras', 'familia'],
    ['limpieza', '🧹', 'Limpieza', 'familia'],
  ]),
  area('estudio', '📝', 'Estudio y trabajo', [
    ['tarea', '📝', 'Tarea', 'mente'],
    ['estudiar', '🎓', 'Estudiar', 'mente'],
    ['leer', '📕', 'Leer un libro', 'mente', 'Lectura'],
    ['trabajo', '💼', 'Trabajo', 'trabajo'],
    ['meta', '🎯', 'Meta o reto', 'mente', 'Reto'],
    ['escribir', '✍️', 'Escribir', 'mente'],
  ]),
  area('cuidado', '😴', 'Cuidado y descanso', [
    ['levantarse', '⏰', 'Levantarse', 'descanso'],
    ['dormir', '😴', 'Dormir', 'descanso', 'A dormir'],
    ['medicina', '💊', 'Medicina', 'cuerpo', 'Tomar la medicina'],
    ['agua', '💧', 'Tomar agua', 'cuerpo'],
    ['pausa', '🌿', 'Pausa', 'descanso'],
  ]),
]

/** Para lo que cada uno quiera, con su propio nombre. */
export const TIPO_PERSONALIZADO: TipoAlarma = {
  id: 'propia',
  icono: '✏️',
  nombre: 'Personalizada',
  titulo: '',
  categoria: 'fe',
}

export const TIPOS_DE_ALARMA = AREAS_DE_ALARMA.flatMap(({ tipos }) => tipos)

/** Uno que aquí no está, de otra versión, es como los personalizados. */
export function tipoDeAlarma(id: string): TipoAlarma {
  return TIPOS_DE_ALARMA.find(tipo => tipo.id === id) ?? TIPO_PERSONALIZADO
}
