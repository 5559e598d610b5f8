export type ActiveRoute = {name?: string; key?: string; params?: object};
