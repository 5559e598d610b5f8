import {createContext} from 'react';

/** Whether the sheet around has come to rest; nothing outside of sheets. */
export const SheetRestContext = createContext<boolean | undefined>(undefined);
