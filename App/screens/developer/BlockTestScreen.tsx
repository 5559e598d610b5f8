import {requireDeveloper} from 'App/components/auth/requireRole';
import {Blocks} from 'App/components/blocks/Blocks';
import {BlockContextProvider, NestedBlocks} from 'App/components/blocks/NestedBlocks';
import {Input} from 'App/components/ui/fields/Input';
import {FText} from 'App/components/ui/text/FText';
import {useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {KeyboardScrollView} from 'App/platform/keyboard';
import {useState} from 'react';
import {readBlocks} from './pastedBlocks';
import {useBlockTestStyles} from './useBlockTestStyles';

/** Renders the blocks of a server response that the developer pastes. */
const BlockTestScreen = () => {
  const isDarkMode = useIsDarkMode();
  const styles = useBlockTestStyles();
  const [text, setText] = useState('');
  const records = readBlocks(text);
  return (
    <KeyboardScrollView
      style={styles.page}
      contentContainerStyle={styles.content}
      showsVerticalScrollIndicator={false}
    >
      <Input
        label="Вставьте фикстуру в поле"
        hint="В формате: [{}, {}]"
        value={text}
        onChange={setText}
        isNeedCancelIcon
        testID="pastedBlocks"
      />
      <FText style={styles.title}>Результат</FText>
      <BlockContextProvider types={Blocks} isInScroll>
        <NestedBlocks records={records} givenProps={{isDarkMode, isHidden: false}} />
      </BlockContextProvider>
    </KeyboardScrollView>
  );
};

export default requireDeveloper(BlockTestScreen);
