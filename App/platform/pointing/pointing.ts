/** Only browsers need extra code for the mouse, the keyboard and the focus. */
export {};
