import {isDomText, type Node, TRenderEngine} from '@native-html/render';

const parser = new TRenderEngine();

const LINE_TAGS =
  /^(address|article|blockquote|br|div|dd|dl|dt|h[1-6]|hr|li|ol|p|pre|section|table|tr|ul)$/;
const HIDDEN_TAGS = /^(head|script|style|template)$/;

/** Returns the text of a node, with a line break around blocks and a space after table cells. */
const toText = (node: Node): string => {
  if (isDomText(node)) {
    return node.data.replace(/[ \t\r\n]+/g, ' ');
  }
  const name = 'name' in node ? String(node.name) : '';
  if (HIDDEN_TAGS.test(name) || !('children' in node)) {
    return '';
  }
  const text = (node.children as Node[]).map(toText).join('');
  if (LINE_TAGS.test(name)) {
    return `\n${text}\n`;
  }
  return /^t[dh]$/.test(name) ? `${text} ` : text;
};

/** Returns the visible text of the HTML, with each paragraph on its own line. */
export const getHtmlText = (html?: string | null) =>
  toText(parser.parseDocument(html ?? ''))
    .split('\n')
    .map(line => line.trim())
    .filter(Boolean)
    .join('\n');
