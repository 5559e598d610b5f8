import {requireDeveloper} from 'App/components/auth/requireRole';
import {Blocks} from 'App/components/blocks/Blocks';
import {Block, BlockContextProvider} from 'App/components/blocks/NestedBlocks';
import {Input} from 'App/components/ui/fields/Input';
import {Row} from 'App/components/ui/layout/Row';
import {Picker, type PickerHandle} from 'App/components/ui/pickers/Picker';
import {DarkModeProvider, useIsDarkMode} from 'App/helpers/hooks/useIsDarkMode';
import {KeyboardScrollView} from 'App/platform/keyboard';
import {getTheme} from 'App/theme/theme';
import {useRef, useState} from 'react';
import {View} from 'react-native';
import {type BlockName, blockPropSheets, type PropKind} from './blockPropSheets';
import {readProp} from './pastedBlocks';
import {useBlockTestStyles} from './useBlockTestStyles';

const NAMES = Object.keys(Blocks) as BlockName[];

/**
 * Renders a block of any type with props that the developer enters. The values stay when they
 * select another type.
 */
const BlockComponentScreen = () => {
  const isDarkMode = useIsDarkMode();
  const styles = useBlockTestStyles();
  const picker = useRef<PickerHandle>(null);
  const [name, setName] = useState<BlockName>(NAMES[0] as BlockName);
  const [texts, setTexts] = useState<Record<string, string>>({});
  const [props, setProps] = useState<Record<string, unknown>>({});
  const record = {component: name, props};
  const isBlockDark = typeof props.isDarkMode === 'boolean' ? props.isDarkMode : isDarkMode;

  const showPicker = () => picker.current?.show();
  const applyProp = (prop: string, kind: PropKind) => {
    const text = texts[prop];
    // Functions need no text, because `readProp` always returns a function that does nothing.
    if (text !== undefined || kind === 'function') {
      setProps(before => ({...before, [prop]: readProp(kind, text ?? '')}));
    }
  };
  return (
    <KeyboardScrollView style={styles.page} contentContainerStyle={styles.content}>
      <Row title="Выберите компонент" description={`Выбран: ${name}`} onPress={showPicker} />
      <DarkModeProvider isDarkMode={isBlockDark}>
        <View style={isBlockDark && {backgroundColor: getTheme(true).background}}>
          <BlockContextProvider types={Blocks} isInScroll>
            <Block key={name} record={record} />
          </BlockContextProvider>
        </View>
      </DarkModeProvider>
      {Object.entries(blockPropSheets[name] ?? {}).map(([prop, kind]) => (
        <Input
          key={prop}
          label={prop}
          hint={kind}
          value={texts[prop] ?? ''}
          onChange={text => setTexts(before => ({...before, [prop]: text}))}
          onBlur={() => applyProp(prop, kind)}
          testID={`prop-${prop}`}
        />
      ))}
      <Picker
        ref={picker}
        title="Выберите компонент"
        items={NAMES.map(option => ({option, label: option}))}
        selectedOption={name}
        onSubmit={setName}
      />
    </KeyboardScrollView>
  );
};

export default requireDeveloper(BlockComponentScreen);
