/** Lo primero que lee quien pide ayuda. */
export const CITAS = { cerca: ['Salmos 34:18'] }
