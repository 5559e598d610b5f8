import type {Item} from 'App/api/records/item';
import {CustomHTML} from 'App/components/ui/html/CustomHTML';
import {Notice} from 'App/components/ui/text/Notice';
import {useAppDispatch} from 'App/helpers/hooks/store';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {addUtm} from 'App/helpers/navigation/links';
import {stuffActions} from 'App/store/stuff';
import {LAYOUT_INDENT} from 'App/theme/ApplicationStyles';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {StyleSheet, View} from 'react-native';

const LIGHT = {...Fonts.type.base14, color: Colors.grey100};
const DARK = {...Fonts.type.base14, color: Colors.white};
const TAGS = {
  p: {marginTop: 0, marginBottom: 0},
  a: {color: Colors.taviBlue, textDecorationLine: 'none' as const},
};
const DARK_TAGS = {...TAGS, a: {...TAGS.a, color: Colors.lightBlueSky}};

/** Adds the space after a link, which servers may leave out. */
const addSpaceAfterLinks = (text?: string | null) =>
  text?.replace(/<\/a>(?=[а-яёa-z\d])/gi, '</a> ');

export const Notices = ({notices}: {notices: NonNullable<Item['notices']>}) => {
  const dispatch = useAppDispatch();
  const isDarkMode = useIsDarkMode();
  const openLink = (href: string) =>
    dispatch(stuffActions.openUrl(addUtm(href.trim(), 'item_card')));
  return (
    <View style={styles.block}>
      {notices.map(({text}, index) => (
        <Notice
          // biome-ignore lint/suspicious/noArrayIndexKey: notices have no id
          key={index}
          content={
            <CustomHTML
              text={addSpaceAfterLinks(text)}
              baseFontStyle={isDarkMode ? DARK : LIGHT}
              tagsStyles={isDarkMode ? DARK_TAGS : TAGS}
              onLinkPress={openLink}
            />
          }
        />
      ))}
    </View>
  );
};

const styles = StyleSheet.create({block: {marginBottom: 16, paddingHorizontal: LAYOUT_INDENT}});
