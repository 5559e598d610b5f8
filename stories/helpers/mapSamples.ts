import type {LatLon, Marker} from 'App/platform/map/markers';

/** Yekaterinburg, the sample shop's first city. */
export const TOWN_CENTER: LatLon = {lat: 56.838607, lon: 60.605514};

const draw = (color: string, sign: string) =>
  `data:image/svg+xml,${encodeURIComponent(
    `<svg xmlns="http://www.w3.org/2000/svg" width="32" height="32"><circle cx="16" cy="16" r="14" fill="${color}" stroke="#fff" stroke-width="2"/><path d="${sign}" fill="none" stroke="#fff" stroke-width="1.8" stroke-linejoin="round"/></svg>`,
  )}`;

/** Marker images: a parcel, a letter and a locker. */
const PICTURES = [
  draw('#2B6BF3', 'M10 12h12v10H10zM10 15h12M16 12v3'),
  draw('#8E3CC9', 'M9.5 11.5h13v9h-13zM9.5 12l6.5 5 6.5-5'),
  draw('#0A8466', 'M10.5 10h11v12h-11zM16 10v12M10.5 16h11'),
];
const STREETS = ['Ленина', 'Садовая', 'Мира', 'Складская', 'Лесная', 'Набережная', 'Школьная'];
const DAYS = ['сегодня', 'завтра', 'с 27 дек'];

/** Returns a random number generator whose numbers are the same in each run. */
const startRandom = () => {
  let seed = 7;
  return () => {
    seed = (seed * 16807) % 2147483647;
    return seed / 2147483647;
  };
};

export type SamplePoint = Marker & {address: string; day: string};

/** Creates random points, denser in the centre of the town, as pickup points are. */
export const createPoints = (count: number): SamplePoint[] => {
  const random = startRandom();
  return Array.from({length: count}, (_, index) => {
    // Distance from the centre, in degrees of latitude. The logarithm makes long distances rare.
    const distance = 0.028 * Math.sqrt(-2 * Math.log(random())) * 0.62;
    const angle = random() * 2 * Math.PI;
    // Index in `PICTURES`. Most points are of the first kind, and the fewest of the last.
    const kind = random() < 0.6 ? 0 : random() < 0.6 ? 1 : 2;
    const isMuted = random() < 0.08;
    const cost = Math.floor(random() * 5) * 50;
    return {
      id: index + 1,
      place: {
        lat: TOWN_CENTER.lat + distance * Math.sin(angle),
        // Here, one degree of latitude is 1.83 times as long as one of longitude.
        lon: TOWN_CENTER.lon + 1.83 * distance * Math.cos(angle),
      },
      picture: isMuted ? undefined : PICTURES[kind],
      text: isMuted ? undefined : cost ? `${cost} ₽` : 'Бесплатно',
      rank: 2 - kind,
      isMuted,
      address: `ул. ${STREETS[index % STREETS.length]}, ${1 + (index % 90)}`,
      day: DAYS[index % DAYS.length] ?? '',
    };
  });
};
