/*
 * Presents a person, either the user or their manager, as a pressable row with avatar and name.
 * `ProfileHeader` is the version that shrinks while the page scrolls, driven by the `scrollY`
 * value it receives; `ProfilePerson` is a static card. Both get their press handler from
 * `useOpenPerson`, which decides by id and data what opens. Both also use the subtitle as the name
 * if there is no title, and then leave out their second line.
 */
import type {Manager} from 'App/api/records/user';
import {ArrowTickRight} from 'App/components/icons';
import {FText} from 'App/components/ui/text/FText';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {getInstance} from 'App/navigation/navigationHandle';
import {described} from 'App/platform/described';
import {ScrollAnimatedView} from 'App/platform/scrolling/scrollAnimation';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Fonts} from 'App/theme/Fonts';
import {getCardStyle} from 'App/theme/getCardStyle';
import {themed} from 'App/theme/themed';
import {type Animated, TouchableOpacity, View} from 'react-native';
import {Avatar} from './Avatar';

/**
 * Shared by both components and by `useOpenPerson`, so one object of props can be passed through
 * unchanged.
 */
type ProfilePersonProps = {
  /** "PersonalData" if the person is the user. */
  id?: string;
  /**
   * An empty string counts as missing, because the components test it for truthiness.
   */
  title?: string;
  /**
   * Takes the place of a missing title. `ProfileHeader` shows it in no other case.
   */
  subtitle?: string;
  photo?: string;
  /** The manager, whose contacts open on press. Undefined if the person is the user. */
  data?: Manager;
};

/**
 * The id is checked first, so 'PersonalData' opens the user's screen even if `data` is also given.
 * With neither, a press does nothing.
 */
const useOpenPerson = ({id, data}: ProfilePersonProps) => {
  const dispatch = useAppDispatch();
  return () => {
    if (id === 'PersonalData') {
      getInstance()?.push('PersonalData');
    } else if (data) {
      dispatch(stuffActions.showSwipeModal('Manager', {manager: data}));
    }
  };
};

/** Scroll distance after which the header is fully collapsed. */
export const HEADER_COLLAPSE_DISTANCE = 64;

/**
 * The parts share one end distance, so they finish folding together after 64 points of scrolling.
 * Each has its own shift, and only the picture and the name also shrink. The avatar of 56 ends at
 * about 40 (56 × 0.72).
 */
const FOLDS = {
  picture: {end: HEADER_COLLAPSE_DISTANCE, x: -12, y: -4, scale: 0.72},
  name: {end: HEADER_COLLAPSE_DISTANCE, x: -22, y: -3, scale: 0.7},
  settings: {end: HEADER_COLLAPSE_DISTANCE, x: -22, y: -7},
};
/** The line under the header fades in as the header collapses. */
const APPEARING = [HEADER_COLLAPSE_DISTANCE, 0] as const;

export const ProfileHeader = ({
  scrollY,
  ...person
}: ProfilePersonProps & {scrollY: Animated.Value}) => {
  // `scrollY` has been split off above, so `person` holds only what `useOpenPerson` expects.
  const styles = useStyles();
  const openPerson = useOpenPerson(person);
  const {id, title, subtitle, photo} = person;
  // For a user without a name, show the subtitle, which is their email.
  const name = title || subtitle;
  return (
    <View style={styles.header}>
      <TouchableOpacity
        style={styles.row}
        onPress={openPerson}
        accessibilityRole="button"
        accessibilityLabel={`${name ?? ''}, настройки профиля`}
        testID={id}
      >
        <ScrollAnimatedView scrollY={scrollY} fold={FOLDS.picture}>
          <Avatar name={name} photo={photo} size={56} radius={22} />
        </ScrollAnimatedView>
        <View style={styles.texts}>
          <ScrollAnimatedView scrollY={scrollY} fold={FOLDS.name} style={styles.fromLeft}>
            <FText style={styles.ownName} numberOfLines={1} testID="titlePerson">
              {name}
            </FText>
          </ScrollAnimatedView>
          {!!title && (
            <ScrollAnimatedView scrollY={scrollY} fold={FOLDS.settings} style={styles.settings}>
              <FText style={styles.quiet} testID="emailPerson">
                Настройки профиля
              </FText>
              <ArrowTickRight size={16} color={styles.quiet.color} />
            </ScrollAnimatedView>
          )}
        </View>
      </TouchableOpacity>
      <ScrollAnimatedView scrollY={scrollY} fade={APPEARING} style={styles.line} />
    </View>
  );
};

/**
 * With title 'Анна' and an email as subtitle, the card shows both lines. With the email alone, it
 * becomes the name, and the second line and the spoken description are left out so that it doesn't
 * appear twice.
 */
export const ProfilePerson = (person: ProfilePersonProps) => {
  const styles = useStyles();
  const openPerson = useOpenPerson(person);
  const {id, title, subtitle, photo} = person;
  // || rather than ??, so that an empty title also gives way to the subtitle.
  const name = title || subtitle;
  return (
    <TouchableOpacity
      style={[styles.row, styles.card]}
      onPress={openPerson}
      accessibilityRole="button"
      accessibilityLabel={name}
      {...described(!!title && subtitle)}
      testID={id}
    >
      <Avatar name={name} photo={photo} size={48} />
      <View style={styles.texts}>
        <FText style={styles.name} numberOfLines={3}>
          {name}
        </FText>
        {!!title && (
          <FText style={styles.quiet} numberOfLines={1}>
            {subtitle}
          </FText>
        )}
      </View>
      <ArrowTickRight color={styles.name.color} />
    </TouchableOpacity>
  );
};

/**
 * `fromLeft` moves the origin of the scaling to the left edge. With the default origin in the
 * centre, the shrinking name would also drift away from the avatar.
 */
const useStyles = themed(theme => ({
  header: {paddingTop: 16, paddingBottom: 4, backgroundColor: theme.background},
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: LAYOUT_INDENT},
  texts: {flex: 1},
  fromLeft: {transformOrigin: 'left center'},
  ownName: {...Fonts.type.bold20, lineHeight: 28, color: theme.text},
  settings: {flexDirection: 'row', alignItems: 'center', gap: 4},
  quiet: {...Fonts.type.base14, color: theme.textSecondary},
  line: {
    position: 'absolute',
    bottom: 0,
    left: 0,
    right: 0,
    height: 1,
    backgroundColor: theme.divider,
  },
  card: {...getCardStyle(theme), marginHorizontal: LAYOUT_INDENT, padding: 16},
  name: {...Fonts.type.bold16, color: theme.text},
}));
