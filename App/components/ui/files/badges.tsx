import {fileBadge} from 'App/components/icons/fileBadge';

export const XLS = fileBadge('#64DD17', 'XLS');
export const DOCX = fileBadge('#00599D', 'DOCX');
export const PNG = fileBadge('#B52EA8', 'PNG');
export const ZIP = fileBadge('#09AB8B', 'ZIP');
export const MOV = fileBadge('#607D8B', 'MOV', 'video');
export const MP4 = fileBadge('#607D8B', 'MP4', 'video');
export const TXT = fileBadge('#1B75C2', 'TXT');
export const HEIC = fileBadge('#902BD0', 'HEIC');
export const RTF = fileBadge('#0091EA', 'RTF');
