import {useReducer} from 'react';

export const useForceUpdate = () => useReducer((count: number) => count + 1, 0)[1] as () => void;
