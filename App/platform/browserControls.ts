/** Only browsers need extra code to press links and checkboxes with the keyboard. */
export {};
