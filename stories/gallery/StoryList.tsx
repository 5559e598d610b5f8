/*
 * Shows all stories as a searchable list, with the number of variants beside each title. The
 * search text is local state and filters the module-wide `stories`, while the selection belongs to
 * the parent: a press only reports the story through `onSelect`, and the highlighted row follows
 * from `selected`.
 */
import {Input} from 'App/components/ui/fields/Input';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {FlashList} from 'App/platform/scrolling/lists';
import {Colors} from 'App/theme/Colors';
import {Fonts} from 'App/theme/Fonts';
import {themed} from 'App/theme/themed';
import {type ReactNode, useMemo, useState} from 'react';
import {TouchableOpacity, View} from 'react-native';
import type {Story} from './readStories';
import {stories} from './stories';

const matches = ({title, path, variants}: Story, search: string) => {
  // Variant names are searched as written in code, without spaces. "without network" still finds
  // `WithoutNetwork`, because the two words are looked up separately.
  const text = [title, path, ...Object.keys(variants)].join(' ').toLowerCase();
  // Every word must occur somewhere, in any order. An empty search splits into one empty word,
  // which every text includes, so all stories match. A trailing space is harmless for the same
  // reason.
  return search
    .toLowerCase()
    .split(/\s+/)
    .every(word => text.includes(word));
};

type StoryListProps = {
  /**
   * Must be the object from `stories` itself, because rows are compared with it by identity and a
   * copy wouldn't be highlighted.
   */
  selected?: Story;
  onSelect: (story: Story) => void;
  schemeButton: ReactNode;
};

export const StoryList = ({selected, onSelect, schemeButton}: StoryListProps) => {
  // Goes into `extraData` together with `selected`: rows depend on both, but neither changes
  // `data`, so the list wouldn't know that it has to redraw them.
  const isDarkMode = useIsDarkMode();
  const styles = useStyles();
  const [search, setSearch] = useState('');
  // `stories` is fixed once the module has loaded, so the search text is the only dependency.
  const found = useMemo(() => stories.filter(story => matches(story, search)), [search]);
  return (
    <View style={styles.list}>
      <View style={styles.head}>
        <View style={styles.search}>
          <Input
            inputType="S"
            placeholder="Найти компонент"
            onChange={setSearch}
            isNeedCancelIcon
            disableAutoComplete
            testID="catalogueSearch"
          />
        </View>
        {schemeButton}
      </View>
      <FlashList
        data={found}
        extraData={[selected, isDarkMode]}
        keyExtractor={({path}) => path}
        ListEmptyComponent={<FText style={styles.empty}>Ничего не нашлось</FText>}
        renderItem={({item}) => (
          <TouchableOpacity
            style={[styles.row, item === selected && styles.selectedRow]}
            onPress={() => onSelect(item)}
            accessibilityRole="button"
            accessibilityState={{selected: item === selected}}
          >
            <FText style={styles.title} numberOfLines={1}>
              {item.title}
            </FText>
            <FText style={styles.count}>{Object.keys(item.variants).length}</FText>
          </TouchableOpacity>
        )}
      />
    </View>
  );
};

const useStyles = themed(theme => ({
  list: {flex: 1},
  head: {flexDirection: 'row', alignItems: 'center', gap: 16, paddingHorizontal: 16, height: 64},
  search: {flex: 1},
  row: {flexDirection: 'row', alignItems: 'center', height: 48, paddingHorizontal: 16},
  selectedRow: {backgroundColor: theme.isDarkMode ? Colors.grey76 : Colors.skyBlue},
  title: {...Fonts.type.base16, flex: 1, color: theme.text},
  count: {...Fonts.type.base14, color: theme.textMuted},
  empty: {...Fonts.type.base14, padding: 16, color: theme.textMuted},
}));
