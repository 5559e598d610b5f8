import {createContext} from 'react';

/** Whether the sheet around has come to rest; nothing outside of sheets. */
export const SheetSettledContext = createContext<boolean | undefined>(undefined);
