import type { IdPantalla } from '../../shell/estado/navegacion.ts'

/** Las pantallas principales: en su esquina están los avisos, y sobre ellas sale el que es importante. */
export const CON_CAMPANA: IdPantalla[] = ['hoy', 'planes', 'comunidad', 'diario', 'mensaje', 'mas']
